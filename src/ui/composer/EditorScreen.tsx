import { createContext, type ReactNode, use, useEffect, useEffectEvent, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { shallow } from 'zustand/shallow';
import { ComposeAppBar, type ComposeAppBarProps } from '@/ui/editor/ComposeAppBar';
import { FormGround } from '@/ui/fields/FormGround';
import { useQuickReturn } from '@/ui/list/useQuickReturn';
import { FieldScrollView } from '@/ui/screen/FieldScrollView';
import { PageInFront } from '@/ui/screen/PageInFront';
import { leave } from '@/ui/screen/useLeave';
import { SwipePages } from '@/ui/tabs/SwipePages';

import { BuilderTabs, type BuilderTabsProps } from './BuilderTabs';
import { createUnfinishedEntry, UnfinishedEntry } from './unfinishedEntry';
import type { EditorTabs } from './useEditorTabs';
import { useScreenTitle } from './useScreenTitle';
import { useTrailingCopy } from './useTrailingCopy';

export interface EditorScreenProps<Key extends string, Inputs>
  extends Omit<ComposeAppBarProps, 'onClose' | 'inset'>,
    Pick<BuilderTabsProps<Key>, 'counts' | 'locked'> {
  pager: EditorTabs<Key>;
  /** What would be typed meanwhile is not in the save: the pages take no input, but scroll and turn. */
  saving: boolean;
  /** All that the pages draw and that can change. The page in front gets it live, its neighbours once typing pauses. */
  inputs: Inputs;
  /** The blocks of a page; the frame sets the insets and the space between them. */
  renderPage: (key: Key, inputs: Inputs) => ReactNode;
  foot?: ReactNode;
  /** Title bar and tabs make room while a page is scrolled down. */
  hidingHeader?: boolean;
}

/** The space between the blocks of a page, for a view that holds several of them. */
export const PAGE_GAP = 'gap-4';

/** Title bar and tabs in letters of the usual size, so that the first page doesn't jump when they are measured. */
const USUAL_HEADER = 113;
/** Between the field in use and the keyboard, so that its error line shows too. */
const UNDER_FIELD = 32;
/** The last field, and its error, can be scrolled clear of a snackbar. */
const UNDER_PAGE = 104;

const goBack = () => leave('/');

interface Drawing {
  inputs: unknown;
  renderPage: (key: string, inputs: unknown) => ReactNode;
}

/** What changes with every keystroke goes past the scroll view and the pager, straight to the page in front. */
const Live = createContext<Drawing | null>(null);
const Trailing = createContext<Drawing | null>(null);
const Saving = createContext(false);

function Page({ page, isInFront, bottom }: { page: string; isInFront: boolean; bottom: number }) {
  const drawing = use(isInFront ? Live : Trailing);
  const isSaving = use(Saving);
  return (
    // Kept as a view of its own: were it folded away and back, the fields would lose what the phone holds of them.
    <View
      className={`p-4 ${PAGE_GAP}`}
      style={{ paddingBottom: bottom }}
      collapsable={false}
      pointerEvents={isSaving ? 'none' : 'auto'}
    >
      <PageInFront value={isInFront && !isSaving}>{drawing?.renderPage(page, drawing.inputs)}</PageInFront>
    </View>
  );
}

/** A full-screen editor: title bar, tabs, pages that swipe sideways in one scroll view, and a foot. */
export function EditorScreen<Key extends string, Inputs>(editor: EditorScreenProps<Key, Inputs>) {
  const { pager, saving, locked, inputs, renderPage, foot, hidingHeader = false } = editor;
  const { title, subtitle, problem, trailing, closeLabel } = editor;
  // The errors are counted anew with every keystroke: the tabs are drawn again only for other numbers.
  const [counts, setCounts] = useState(editor.counts);
  if (!shallow(counts, editor.counts)) setCounts(editor.counts);
  const [swipes, setSwipes] = useState(0);
  const [unfinishedEntry] = useState(createUnfinishedEntry);
  const live = { inputs, renderPage } as Drawing;
  const trailingCopy = useTrailingCopy(live, `${pager.tab} ${swipes}`);
  useScreenTitle(title);

  return (
    <View className="flex-1 bg-canvas">
      <UnfinishedEntry value={unfinishedEntry}>
        <Live value={live}>
          <Trailing value={trailingCopy}>
            <Saving value={saving}>
              <HeaderAndPages
                {...{ pager, counts, locked, hidingHeader }}
                appBar={
                  <ComposeAppBar
                    inset={false}
                    {...{ title, subtitle, problem, trailing, closeLabel }}
                    onClose={goBack}
                  />
                }
                hasFoot={!!foot}
                onSwipeStart={() => setSwipes((count) => count + 1)}
              />
            </Saving>
          </Trailing>
        </Live>
        {foot}
      </UnfinishedEntry>
    </View>
  );
}

interface HeaderAndPagesProps<Key extends string> extends Pick<BuilderTabsProps<Key>, 'counts' | 'locked'> {
  pager: EditorTabs<Key>;
  appBar: ReactNode;
  hidingHeader: boolean;
  hasFoot: boolean;
  onSwipeStart: () => void;
}

function HeaderAndPages<Key extends string>({
  pager: { tabs, tab, goTo, scroller, moves },
  counts,
  locked,
  appBar,
  hidingHeader,
  hasFoot,
  onSwipeStart,
}: HeaderAndPagesProps<Key>) {
  const { width } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const underPage = UNDER_PAGE + (hasFoot ? 0 : insets.bottom);
  const pages = tabs.map(({ key }) => key);
  const position = useSharedValue(pages.indexOf(tab));
  const scrollY = useSharedValue(0);
  const [headerHeight, setHeaderHeight] = useState(USUAL_HEADER);
  const [viewHeight, setViewHeight] = useState(0);
  const { bar, onScroll, reset } = useQuickReturn(headerHeight, { shownAtRest: true });

  const showHeader = useEffectEvent(() => reset());
  useEffect(() => {
    if (moves > 0) showHeader();
  }, [moves]);

  // One point more, so that no hairline stays behind.
  const slide = useAnimatedStyle(() => ({ transform: [{ translateY: (bar.get() - 1) * (headerHeight + 1) }] }));

  return (
    <>
      <View className="bg-surface" style={{ height: insets.top }} />
      <View className="flex-1 overflow-hidden">
        <Animated.View
          className="absolute inset-x-0 top-0 z-10"
          style={slide}
          onLayout={({ nativeEvent }) => setHeaderHeight(Math.round(nativeEvent.layout.height))}
        >
          {appBar}
          <BuilderTabs tabs={tabs} value={tab} onChange={goTo} counts={counts} locked={locked} position={position} />
        </Animated.View>
        <FieldScrollView
          ref={scroller}
          style={{ marginTop: hidingHeader ? 0 : headerHeight }}
          contentContainerStyle={{ paddingTop: hidingHeader ? headerHeight : 0 }}
          bottomOffset={UNDER_FIELD}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="interactive"
          onLayout={({ nativeEvent }) => setViewHeight(Math.round(nativeEvent.layout.height))}
          onScroll={(event) => {
            scrollY.set(event.nativeEvent.contentOffset.y);
            if (hidingHeader) onScroll(event);
          }}
        >
          <FormGround value="canvas">
            <SwipePages
              pages={pages}
              value={tab}
              onChange={goTo}
              position={position}
              width={width}
              minHeight={Math.max(0, viewHeight - (hidingHeader ? headerHeight : 0))}
              scroll={{ ref: scroller, y: scrollY }}
              keep="neighbours"
              version={underPage}
              onSwipeStart={() => {
                onSwipeStart();
                reset(true);
              }}
              renderPage={(key, isInFront) => (
                // Among flex boxes alone, a browser takes twice as long to lay out a keystroke.
                <View className="web:block">
                  <Page page={key} isInFront={isInFront} bottom={underPage} />
                </View>
              )}
            />
          </FormGround>
        </FieldScrollView>
      </View>
    </>
  );
}
