/*
 * Feeds sample content to the text renderers, one titled section per kind: HTML to the rich text,
 * document and list components, and chat-style markup to the message preview. The samples are
 * built once when the module loads, except the lists, which are assembled during render.
 */
import type { ReactNode } from 'react';
import { ScrollView, Text, View } from 'react-native';

import { InclusionList } from '@/core/text/InclusionList';
import { RichDocument } from '@/core/text/RichDocument';
import { RichText } from '@/core/text/RichText';
import { WhatsAppPreview } from '@/core/text/WhatsAppPreview';

/**
 * Covers nested lists, list items with and without an inner paragraph, and inline marks. The line
 * breaks inside the template are part of the string, some of them in mid-sentence.
 */
const DAY = `<h3>Arrival in Kochi</h3><p>Your driver meets you at <strong>Cochin International Airport</strong> and takes you to
the hotel in <em>Fort Kochi</em>.</p><ol><li><p>Chinese fishing nets</p></li><li><p>St. Francis Church</p><ul><li>Vasco da
Gama's first grave</li></ul></li><li><p>Mattancherry Palace, with its <u>murals of the Ramayana</u></p></li></ol>
<p>Evening free.<br>Overnight in Kochi.</p>`;

/**
 * Eleven clauses take the numbering into two digits. The sentence repeats `(i % 3) + 1` times, so
 * clauses 1, 2 and 3 hold one, two and three copies and clause 4 starts again at one.
 */
const TERMS = `<h2>Payment</h2><p>Amounts are due on the dates of the schedule.</p><ul><li><p>Bank transfer, UPI and cards are
welcome; card payments carry the fee of the bank.</p></li><li><p>Late payments release the rooms.</p></li></ul><h2>General</h2>
<ol>${Array.from({ length: 11 }, (_, i) => `<li><p>Clause ${i + 1}: ${'the hotel decides on early check-in. '.repeat((i % 3) + 1)}</p></li>`).join('')}</ol>`;

const INCLUDED = ['Breakfast', 'Airport transfers by private car', 'All sightseeing', 'Houseboat with meals', 'Taxes'];
/**
 * Items go into the markup unescaped, so an `&` or `<` in one would be read as HTML.
 */
const list = (items: string[]) => ({
  formatted: `<ul>${items.map((item) => `<li><p>${item}</p></li>`).join('')}</ul>`,
});

/**
 * The backticks around the date are escaped because a bare one would end the template literal.
 */
const MESSAGE = `Hi *Ananya*,

Your *Kerala* trip in short:
- Day 1: _Arrival_ in Kochi
- Day 2: Munnar, with a stop at the waterfalls on the way up and lunch at a plantation

1. Confirm by \`5 March\`
2. Pay the first part

> Rates were ~₹85,000~ and are now ₹78,500.
See https://kesmora.com/t/ab12cd.`;

function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View className="gap-2 border-outline-variant border-b pb-4">
      <Text className="type-label-md text-caption">{title}</Text>
      {children}
    </View>
  );
}

/**
 * Spreading `INCLUDED` into a new array adds two entries without changing the constant, giving
 * seven items. The exclusions are just two, the second made long by six repeats so that it can
 * wrap.
 */
export default function Texts() {
  return (
    <ScrollView className="bg-surface" contentContainerClassName="gap-4 p-4">
      <Section title="A day">
        <RichText html={DAY} />
      </Section>
      <Section title="Terms">
        <RichDocument content={TERMS} />
      </Section>
      <Section title="Inclusions and exclusions">
        <InclusionList
          side="inclusions"
          content={list([...INCLUDED, 'Entry fees', 'A local guide who speaks English'])}
        />
        <InclusionList
          side="exclusions"
          content={list(['Flights', `Travel insurance, ${'visa fees, '.repeat(6)}tips`])}
        />
      </Section>
      <Section title="WhatsApp">
        <WhatsAppPreview text={MESSAGE} name="Ananya Rao" phone="+91 98765 43210" />
        <WhatsAppPreview text="" name="" />
      </Section>
    </ScrollView>
  );
}
