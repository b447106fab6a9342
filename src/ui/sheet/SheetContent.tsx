import { type ReactNode, use, useEffect, useState } from 'react';
import { type LayoutChangeEvent, Text, useWindowDimensions, View } from 'react-native';
import { useReanimatedKeyboardAnimation } from 'react-native-keyboard-controller';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { typeset } from '@/core/text/typeset';

import { Button } from '@/ui/buttons/Button';
import { FormGround } from '@/ui/fields/FormGround';
import { BAR_TEXT_SCALE } from '@/ui/rows/barTextScale';
import { FieldScrollView } from '@/ui/screen/FieldScrollView';

import { FootHeight } from './FootHeight';

interface SheetPrimaryAction {
  label: string;
  loadingLabel?: string;
  loading?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

export interface SheetContentProps {
  children?: ReactNode;
  /** The body brings its own scrolling. It ends above the keyboard, so plain scroll views do in it. */
  bare?: boolean;
  /** The body is a `SheetContent` of its own, so that what it holds can fill the footer. */
  nested?: boolean;
  /** A new value starts the body at its top again. */
  scrollKey?: string;
  primary?: SheetPrimaryAction;
  /** The footer's error line. */
  error?: string | null;
  /** Shows only in a footer that has more than this to show. */
  hint?: ReactNode;
  /** Takes the place of `primary`. */
  footer?: ReactNode;
}

/** The insets of a sheet's body and the space between its blocks. */
export const SHEET_BODY = 'gap-6 p-4 pb-8';

/** Between the field in use and what covers the body's end, so that its error line shows too. */
const UNDER_FIELD = 32;

/** About what a keyboard takes of the window, and the least that it and a lifted footer must leave of the body. */
const KEYBOARD_SHARE = 0.4;
const FIELD_ROOM = 72;

/** The body and the footer. The keyboard never hides the field in use; it lifts the footer where both find room. */
export const SheetContent = (content: SheetContentProps) =>
  content.nested ? content.children : <BodyAndFooter {...content} />;

function BodyAndFooter({ children, bare, scrollKey, primary, error, hint, footer }: SheetContentProps) {
  const { bottom } = useSafeAreaInsets();
  const window = useWindowDimensions();
  const [bodyHeight, setBodyHeight] = useState(window.height);
  const [footerHeight, setFooterHeight] = useState(0);
  const { height: keyboard } = useReanimatedKeyboardAnimation();
  const hasFooter = !!error || !!primary || !!footer;
  const tellFootHeight = use(FootHeight);
  useEffect(() => tellFootHeight(hasFooter ? footerHeight : 0), [tellFootHeight, hasFooter, footerHeight]);
  // Large letters make a footer so tall that it would push the field in use out of sight.
  const isLifted = bodyHeight - KEYBOARD_SHARE * window.height > FIELD_ROOM * window.fontScale;
  const measureBody = ({ nativeEvent }: LayoutChangeEvent) => setBodyHeight(nativeEvent.layout.height);

  // The keyboard's height counts down from 0, and its lowest part covers the empty strip under the footer.
  const covered = bottom + (hasFooter && !isLifted ? footerHeight : 0);
  const bodyStyle = useAnimatedStyle(() => ({ paddingBottom: Math.max(0, -keyboard.get() - covered) }));
  const footerStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: isLifted ? Math.min(0, keyboard.get() + bottom) : 0 }],
  }));

  return (
    <FormGround value="background">
      {bare ? (
        <Animated.View className="flex-1" style={bodyStyle} onLayout={measureBody}>
          {children}
        </Animated.View>
      ) : (
        <FieldScrollView
          key={scrollKey}
          bottomOffset={UNDER_FIELD + (hasFooter && isLifted ? footerHeight : 0)}
          extraKeyboardSpace={-bottom}
          onLayout={measureBody}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="interactive"
          contentContainerStyle={{ flexGrow: 1 }}
        >
          <View className={`grow ${SHEET_BODY}`}>{children}</View>
        </FieldScrollView>
      )}
      {hasFooter && (
        <Animated.View
          className="gap-3 border-outline-variant border-t bg-background px-4 py-3"
          style={footerStyle}
          onLayout={({ nativeEvent }) => setFooterHeight(nativeEvent.layout.height)}
        >
          {!!error && (
            <Text role="alert" className="type-body-md text-error">
              {error}
            </Text>
          )}
          {typeof hint === 'string' && hint ? (
            <Text maxFontSizeMultiplier={BAR_TEXT_SCALE} className="type-body-md text-on-surface-variant">
              {typeset(hint)}
            </Text>
          ) : (
            hint
          )}
          {footer || (primary && <Button {...primary} />)}
        </Animated.View>
      )}
    </FormGround>
  );
}
