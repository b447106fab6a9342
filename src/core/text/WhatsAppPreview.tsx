/*
 * Draws a message as a chat bubble under a header with the customer's name, initials and phone.
 * `parseWhatsApp` turns the text into blocks; `Block` lays out each one, `Lines` joins its lines
 * into one text, and `Inline` styles the tokens and calls itself for nested ones. The palette is
 * chosen once at the top from the current scheme and passed down as `wa`, so the helpers read no
 * theme themselves.
 */
import { Ionicons } from '@react-native-vector-icons/ionicons';
import { type ReactNode, useState } from 'react';
import { Text, type TextStyle, View } from 'react-native';

import { openLink } from '@/core/contact/openLink';
import { formatPhoneNumber } from '@/core/countries/formatPhoneNumber';
import { WHATSAPP } from '@/core/theme/palette';
import { useScheme } from '@/core/theme/useTheme';
import { initials } from './personName';

import { type InlineToken, type MarkupBlock, parseWhatsApp } from './whatsAppMarkup';

/**
 * Taken from the light palette, but used for whichever one `useScheme` selects, so both need the
 * same fields.
 */
type Colours = (typeof WHATSAPP)['light'];

// The phone's own font, as WhatsApp has it; it also has the bold and italic faces.
const RUN_STYLES: Record<'bold' | 'italic' | 'strike' | 'mono', TextStyle> = {
  bold: { fontWeight: '700' },
  italic: { fontStyle: 'italic' },
  strike: { textDecorationLine: 'line-through' },
  mono: { fontFamily: 'monospace' },
};

/** The styled runs of one line, to stand inside a text. */
function Inline({ tokens, wa }: { tokens: readonly InlineToken[]; wa: Colours }): ReactNode {
  return tokens.map((token, i) => {
    const key = `${i}${token.t}`;
    switch (token.t) {
      // A bare string needs no key and takes the style of the `Text` around it.
      case 'text':
        return token.v;
      case 'link':
        return (
          <Text
            key={key}
            role="link"
            style={{ color: wa.link, textDecorationLine: 'underline' }}
            onPress={() => openLink(token.v)}
          >
            {token.v}
          </Text>
        );
      case 'code':
        return (
          <Text key={key} style={{ ...RUN_STYLES.mono, backgroundColor: wa.code }}>
            {token.v}
          </Text>
        );
      case 'mono':
        return (
          <Text key={key} style={RUN_STYLES.mono}>
            {token.v}
          </Text>
        );
      // The tokens left over hold child tokens in `c` instead of a string in `v`. Nested texts
      // inherit style, so italic inside bold shows both. The kind of such a token must be a key of
      // `RUN_STYLES`.
      default:
        return (
          <Text key={key} style={RUN_STYLES[token.t]}>
            <Inline tokens={token.c} wa={wa} />
          </Text>
        );
    }
  });
}

/**
 * The break stands before each line except the first, so three lines get two breaks and no blank
 * line trails. A line without tokens still keeps its break.
 */
function Lines({ lines, wa }: { lines: readonly InlineToken[][]; wa: Colours }) {
  return (
    <Text style={{ color: wa.text, fontSize: 15, lineHeight: 21 }}>
      {lines.map((tokens, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: lines never move
        <Text key={i}>
          {i > 0 && '\n'}
          <Inline tokens={tokens} wa={wa} />
        </Text>
      ))}
    </Text>
  );
}

function Block({ block, wa }: { block: MarkupBlock; wa: Colours }) {
  // The order of the checks narrows the type: after the gap, a block with `lines` is a paragraph
  // or else gets the quote bar, and what remains has `items`.
  if (block.type === 'gap') return <View className="h-2" />;
  if ('lines' in block) {
    const lines = <Lines lines={block.lines} wa={wa} />;
    if (block.type === 'p') return lines;
    return <View style={{ borderLeftWidth: 3, borderLeftColor: wa.quoteBar, paddingLeft: 8 }}>{lines}</View>;
  }
  // Numbers go on from the list's own `start`: with 3, the items read "3.", "4.", "5.". `Lines`
  // expects a list of lines, so each item goes in as a list of one.
  return (
    <View className="gap-0.5">
      {block.items.map((item, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: items never move
        <View key={i} className="flex-row gap-2">
          <Text style={{ color: wa.text, fontSize: 15, lineHeight: 21 }}>
            {block.type === 'ol' ? `${block.start + i}.` : '•'}
          </Text>
          <View className="flex-1">
            <Lines lines={[item]} wa={wa} />
          </View>
        </View>
      ))}
    </View>
  );
}

/**
 * An undefined locale means the default one of the device, which also decides between 12 and 24
 * hours.
 */
const clockNow = () => new Date().toLocaleTimeString(undefined, { hour: '2-digit', minute: '2-digit' });

/**
 * With an empty `name` the header reads "Customer", while the avatar shows "?", since `initials`
 * gets the empty name. Without a `phone` its line is left out.
 */
interface WhatsAppPreviewProps {
  text: string;
  name: string;
  phone?: string;
}

/** A message as the customer will see it. */
export function WhatsAppPreview({ text, name, phone }: WhatsAppPreviewProps) {
  const wa = WHATSAPP[useScheme()];
  // The function itself is passed, not its result, so it runs on the first render only. The time
  // then stands still while the text changes.
  const [sentAt] = useState(clockNow);
  return (
    <View
      role="group"
      aria-label="WhatsApp preview"
      className="overflow-hidden rounded-xl border border-outline-variant"
    >
      <View className="flex-row items-center gap-3 px-3 py-2" style={{ backgroundColor: wa.header }}>
        <View className="size-9 items-center justify-center rounded-full" style={{ backgroundColor: wa.avatar }}>
          <Text maxFontSizeMultiplier={1.3} style={{ color: wa.avatarText, fontSize: 14, fontWeight: '600' }}>
            {initials(name)}
          </Text>
        </View>
        <View className="flex-1">
          <Text style={{ color: wa.headerText, fontSize: 16, fontWeight: '600' }}>{name || 'Customer'}</Text>
          {!!phone && <Text style={{ color: wa.headerSub, fontSize: 12 }}>{formatPhoneNumber(phone)}</Text>}
        </View>
      </View>
      <View className="p-3" style={{ backgroundColor: wa.wall }}>
        <View className="gap-1 rounded-xl rounded-tr-xs px-3 py-2" style={{ backgroundColor: wa.bubble }}>
          {parseWhatsApp(text).map((block, i) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: blocks never move
            <Block key={i} block={block} wa={wa} />
          ))}
          <View className="flex-row items-center gap-1 self-end">
            <Text style={{ color: wa.meta, fontSize: 11 }}>{sentAt}</Text>
            <Ionicons name="checkmark-done" size={14} color={wa.tick} role="img" aria-label="Read" />
          </View>
        </View>
      </View>
    </View>
  );
}
