import { Suspense, use, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { AppState, Text, View } from 'react-native';
import { useKeyboardState } from 'react-native-keyboard-controller';

import { useTheme } from '@/core/theme/useTheme';
import { useDialogStore } from '@/ui/dialog/dialogStore';
import { Skeleton } from '@/ui/list/Skeleton';
import { useFieldMaxHeight } from '@/ui/rows/useFieldMaxHeight';

import { useRevealField } from '../screen/FieldScrollView';
import { PageInFront } from '../screen/PageInFront';
import { type Command, type FormatState, NO_FORMATS, type Order } from './formats';
import { LazyRichTextPage } from './LazyRichTextPage';
import { LinkSheet } from './LinkSheet';
import { onLastWords } from './lastWords';
import type { RichTextFieldProps } from './RichTextFieldProps';
import type { RichTextPageHandle } from './RichTextPage';
import { Toolbar } from './Toolbar';
import { TypedHtml } from './TypedHtml';

export function RichTextEditor({
  label,
  showLabel = true,
  html,
  onChangeHtml,
  placeholder = 'Start writing…',
  minHeight = 160,
  helper,
  editable = true,
}: RichTextFieldProps) {
  const given = html ?? '';
  const { avatars, chart, ...colours } = useTheme();
  const maxHeight = useFieldMaxHeight(minHeight);
  const keyboardHeight = useKeyboardState((keyboard) => (keyboard.isVisible ? keyboard.height : 0));
  const reveal = useRevealField();
  const frame = useRef<View>(null);
  const page = useRef<RichTextPageHandle>(null);
  const [startHtml] = useState(given);
  const [text] = useState(() => new TypedHtml(given));
  const [format, setFormat] = useState(NO_FORMATS);
  const [textHeight, setTextHeight] = useState(minHeight);
  const [linking, setLinking] = useState(false);
  const [isReady, setReady] = useState(false);
  // A web view is costly: a page that is only a neighbour gets its own once it has been in front.
  const isInFront = use(PageInFront);
  const [wasInFront, setWasInFront] = useState(isInFront);
  if (isInFront && !wasInFront) setWasInFront(true);

  useLayoutEffect(() => text.reportTo(onChangeHtml));

  // On the phone the handle is there at once, but takes orders only when the page has loaded. That asks for the text.
  const order = (what: Order) => page.current?.obey?.(what);
  const replace = (undoable: boolean) =>
    order({ kind: 'replace', html: text.latest, revision: text.revision, undoable });
  const follow = useEffectEvent(() => {
    if (text.receive(given)) replace(true);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when the owner holds another text
  useEffect(() => follow(), [given]);

  useEffect(() => {
    const stop = onLastWords(text.flush);
    // The phone may end an app that is out of sight.
    const appState = AppState.addEventListener('change', text.flush);
    return () => {
      stop();
      appState.remove();
      text.flush();
    };
  }, [text]);

  const start = () => {
    setReady(true);
    // A page that the phone closed to save memory begins again with the text that it was opened with.
    if (text.revision > 0 || text.latest !== startHtml) replace(false);
  };
  const showFormat = (state: FormatState) => {
    setFormat(state);
    if (!state.focused) text.flush();
  };
  const apply = (command: Command) => order({ kind: 'format', command });

  const { focused } = format;
  // `Keyboard.dismiss` knows only the phone's own fields: the keyboard would stay over an alert, or over the next page.
  const hasAlert = useDialogStore(({ current }) => current !== null);
  const mustLeave = focused && (hasAlert || !isInFront);
  const blur = useEffectEvent(() => order({ kind: 'blur' }));
  useEffect(() => {
    if (mustLeave) blur();
  }, [mustLeave]);

  const height = Math.min(Math.max(Math.ceil(textHeight), minHeight), maxHeight);
  const showAboveKeyboard = useEffectEvent(() => {
    if (frame.current) reveal(frame.current, keyboardHeight);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a field that grows while it is written in can get covered
  useEffect(() => {
    if (focused && keyboardHeight > 0) showAboveKeyboard();
  }, [focused, keyboardHeight, height]);

  return (
    <View className="gap-1.5">
      {showLabel && (
        <Text className={`type-label-md ${focused ? 'text-primary-strong' : 'text-on-surface-variant'}`}>{label}</Text>
      )}
      <View ref={frame} className="overflow-hidden rounded-xl bg-surface">
        {editable && <Toolbar format={format} onCommand={apply} onLink={() => setLinking(true)} />}
        <View style={{ height }}>
          <Suspense>
            {wasInFront && (
              <LazyRichTextPage
                ref={page}
                startHtml={startHtml}
                label={label}
                placeholder={placeholder}
                editable={editable}
                minHeight={minHeight}
                maxHeight={maxHeight}
                colours={colours}
                onReady={async () => start()}
                onHtml={async (typed, revision) => text.type(typed, revision)}
                onFormat={async (state) => showFormat(state)}
                onHeight={async (measured) => setTextHeight(measured)}
                dom={{ accessibilityLabel: label, nestedScrollEnabled: textHeight > maxHeight }}
              />
            )}
          </Suspense>
          {wasInFront && !isReady && !!given && <TextToCome />}
        </View>
        <View
          className={`pointer-events-none absolute inset-0 rounded-xl ${focused ? 'border-2 border-primary-strong' : 'border border-outline'}`}
        />
      </View>
      {!!helper && <Text className="type-label-sm px-4 text-caption">{helper}</Text>}
      {linking && (
        <LinkSheet
          initial={format.link ?? ''}
          onSave={(href) => order({ kind: 'link', href })}
          onRemove={format.link === null ? undefined : () => order({ kind: 'unlink' })}
          onClose={() => setLinking(false)}
        />
      )}
    </View>
  );
}

/** The page that shows the text takes the phone a while to load; without this the text would seem to be gone. */
const TextToCome = () => (
  <View className="pointer-events-none absolute inset-0 gap-3 bg-surface p-4">
    <Skeleton width="90%" />
    <Skeleton width="60%" />
  </View>
);
