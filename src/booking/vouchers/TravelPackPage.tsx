import { Pressable, Text, View } from 'react-native';

import { formatDateTime } from '@/core/dates/formatDate';
import { joined } from '@/core/text/joined';
import { plural } from '@/core/text/plural';
import { useTheme } from '@/core/theme/useTheme';
import { Callout } from '@/ui/act/Callout';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { Icon } from '@/ui/icons/Icon';
import { Appear } from '@/ui/share/Appear';
import { FileRow } from '@/ui/share/FileRow';
import { EmptyState } from '@/ui/sheet/share/EmptyState';
import { ROW_BLEED } from '@/ui/sheet/share/ListRow';
import { Section } from '@/ui/sheet/share/Section';

import type { PackType } from './data/voucherRegister';
import type { VoucherFiles } from './desk/useVoucherFiles';
import type { BuiltPack, PackWork } from './useTravelPack';
import { KindTile } from './voucherDeskRows';

const missingText = (count: number) =>
  count === 1
    ? '1 service in this selection has no voucher yet. The pack will be built without it — issue it first if the traveller is meant to carry it.'
    : `${count} services in this selection have no voucher yet. The pack will be built without them — issue them first if the traveller is meant to carry them.`;

const outdatedText = (count: number) =>
  count === 1
    ? '1 voucher is out of date. Reissue or void it first.'
    : `${count} vouchers are out of date. Reissue or void them first.`;

export function TravelPackPage({ pack, files }: { pack: PackWork; files: VoucherFiles }) {
  if (pack.kinds.length === 0) {
    return (
      <EmptyState
        icon="documents-outline"
        title="Nothing to put in a pack"
        detail="This booking has no hotels, transport or activities on its package yet."
      />
    );
  }
  return (
    <>
      <Section
        title="Travel document pack"
        subtitle="One PDF restating the vouchers already issued for what you pick. It issues nothing, and is listed below for you to check once it is built."
      >
        <View>
          {pack.kinds.map((kind) => (
            <KindRow
              key={kind.id}
              kind={kind}
              chosen={pack.chosen.includes(kind)}
              disabled={pack.building}
              onPress={() => pack.toggle(kind.id)}
            />
          ))}
        </View>
        {pack.missing > 0 && <Callout tone="warning">{missingText(pack.missing)}</Callout>}
        {pack.outdated > 0 && <Callout tone="warning">{outdatedText(pack.outdated)}</Callout>}
      </Section>
      {pack.built && <Built built={pack.built} files={files} />}
    </>
  );
}

type KindRowProps = { kind: PackType; chosen: boolean; disabled: boolean; onPress: () => void };

function KindRow({ kind: { id, label, noun, count, issued }, chosen, disabled, onPress }: KindRowProps) {
  const { primaryStrong, onSurfaceVariant } = useTheme();
  const isComplete = issued === count;
  return (
    <Pressable
      role="checkbox"
      aria-label={`Include ${label}`}
      aria-checked={chosen}
      disabled={disabled}
      className={`${ROW_BLEED} flex-row items-center gap-3 py-3 active:bg-on-surface/10 ${disabled ? 'opacity-50' : ''}`}
      onPress={onPress}
    >
      <KindTile kind={id} />
      <View className="min-w-0 flex-1 gap-0.5">
        <Text className="type-body-lg text-on-surface">{label}</Text>
        <View className="flex-row flex-wrap items-center gap-x-2 gap-y-1">
          <Text className="type-body-sm text-caption">{`${plural(count, noun)} on this booking`}</Text>
          <ToneBadge
            size="sm"
            label={`${issued} of ${count} vouchered`}
            tone={isComplete ? 'success' : 'warning'}
            icon={isComplete ? 'checkmark-circle' : 'alert-circle-outline'}
          />
        </View>
      </View>
      <Icon name={chosen ? 'checkbox' : 'square-outline'} color={chosen ? primaryStrong : onSurfaceVariant} />
    </Pressable>
  );
}

function Built({
  built: { url, filename, total, unissued, builtAt },
  files,
}: {
  built: BuiltPack;
  files: VoucherFiles;
}) {
  const busy = files.busyDocument === 'pack';
  return (
    <Appear duration={250}>
      <Section title="Built">
        <FileRow
          name={filename}
          detail={joined(
            [formatDateTime(builtAt), plural(total, 'service'), unissued > 0 && `${unissued} without a voucher`],
            ' · ',
          )}
          openLabel={`Open ${filename}`}
          disabled={busy}
          onOpen={() => files.openPack(url)}
          download={{ label: `Download ${filename}`, busy, onPress: () => files.savePack(url, filename) }}
        />
      </Section>
    </Appear>
  );
}
