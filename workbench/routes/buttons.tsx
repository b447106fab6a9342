/*
 * Draws a group of buttons for each variant: plain, disabled, loading, and a full-width one whose
 * label is long enough to test wrapping. It holds no state, and the buttons are given no press
 * handler.
 */
import { ScrollView, Text, View } from 'react-native';

import { Button } from '@/ui/buttons/Button';

/**
 * The literal types kept by "as const" let each entry pass as the variant prop; each also serves
 * as key and heading.
 */
const VARIANTS = ['filled', 'outlined', 'text'] as const;

export default function Buttons() {
  return (
    <ScrollView contentContainerClassName="gap-6 bg-canvas p-4 pt-8">
      {VARIANTS.map((variant) => (
        <View key={variant} className="items-start gap-3">
          <Text className="type-title-sm text-primary-strong">{variant}</Text>
          <View className="flex-row flex-wrap items-center gap-3">
            <Button variant={variant} label="Send" />
            <Button variant={variant} label="Disabled" disabled />
            <Button variant={variant} label="Save" loading loadingLabel="Saving…" />
          </View>
          <Button
            variant={variant}
            className="w-full"
            label="Send the whole quotation with its three packages to Mr and Mrs Venkataraghavan"
          />
        </View>
      ))}
    </ScrollView>
  );
}
