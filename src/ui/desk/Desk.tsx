import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';

import { Callout } from '@/ui/act/Callout';
import { Button } from '@/ui/buttons/Button';
import { usePanelTop } from '@/ui/detail/screen/usePanelTop';
import { Appear } from '@/ui/share/Appear';
import { Sheet } from '@/ui/sheet/Sheet';
import { SHEET_BODY } from '@/ui/sheet/SheetContent';
import { PageLoader } from '@/ui/states/PageLoader';
import { FixedTabs } from '@/ui/tabs/FixedTabs';

import { DeskPages } from './DeskPages';

interface DeskFailure {
  title: string;
  text: string;
  onRetry: () => void;
}

export interface DeskProps<Key extends string> {
  title: string;
  subtitle?: string;
  closeLabel: string;
  onClose: () => void;
  /** Refuses every way of closing. */
  busy?: boolean;
  /** A count, 0 too, follows its label after a dot. */
  tabs: readonly { key: Key; label: string; count?: number }[];
  tab: Key;
  onTab: (key: Key) => void;
  /** Until then the desk shows its loader or its failure, and no subtitle, counts or footer. */
  isLoaded: boolean;
  loadingLabel: string;
  failure?: DeskFailure | null;
  underTabs?: ReactNode;
  footer?: ReactNode;
  /** A new value brings that page back to its top. */
  scrollKeys?: Partial<Record<Key, unknown>>;
  /** The blocks of one page, which the desk spaces and scrolls. */
  renderPage: (key: Key) => ReactNode;
  /** The page sheets that open over the desk. */
  children?: ReactNode;
}

/** A panel in which one side of a booking is worked. It rises once, and fills when its records are in. */
export function Desk<Key extends string>(desk: DeskProps<Key>) {
  const { tabs, tab, onTab, isLoaded, failure, renderPage } = desk;
  const top = usePanelTop();
  const keys = tabs.map(({ key }) => key);
  const index = keys.indexOf(tab);
  const position = useSharedValue(Math.max(0, index));
  const labelled = tabs.map(({ key, label, count }) => ({
    key,
    label: isLoaded && count !== undefined ? `${label} · ${count}` : label,
  }));

  const drawPage = (key: Key) => {
    if (!isLoaded) return failure ? <Failure {...failure} /> : <PageLoader label={desk.loadingLabel} />;
    return <Appear className={SHEET_BODY}>{renderPage(key)}</Appear>;
  };

  return (
    <Sheet
      visible
      bare
      panel={{ top }}
      title={desk.title}
      subtitle={isLoaded ? desk.subtitle : undefined}
      closeLabel={isLoaded ? desk.closeLabel : 'Close'}
      onClose={desk.onClose}
      locked={desk.busy}
      header={
        <>
          <FixedTabs tabs={labelled} value={tab} onChange={onTab} position={position} />
          {desk.underTabs}
        </>
      }
      footer={isLoaded && desk.footer}
    >
      <DeskPages
        pages={keys}
        value={tab}
        onChange={onTab}
        position={position}
        scrollKeys={desk.scrollKeys}
        renderPage={drawPage}
      />
      {desk.children}
    </Sheet>
  );
}

const Failure = ({ title, text, onRetry }: DeskFailure) => (
  <View className="gap-4 p-4">
    <Callout tone="error" icon="cloud-offline-outline">
      <Text className="type-title-sm font-semibold text-on-error-container">{title}</Text>
      <Text className="type-body-md text-on-error-container">{text}</Text>
    </Callout>
    <Button variant="outlined" label="Try again" className="self-start" onPress={onRetry} />
  </View>
);
