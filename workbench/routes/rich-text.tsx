/*
 * Puts rich text fields on a page, each fed by an HTML string in React state. One string, day, is
 * shared by the editable field at the top, the read-only field and the plain fallback, so a change
 * reported by one reaches the others through their html prop. The first button replaces that same
 * string from outside the editor. A note can be typed in its own field or in a sheet, which hands
 * its text over only on saving.
 */
import { useState } from 'react';
import { ScrollView, Text } from 'react-native';

import { Button } from '@/ui/buttons/Button';
import { PlainFallback } from '@/ui/richtext/PlainFallback';
import { RichTextField } from '@/ui/richtext/RichTextField';
import { Sheet } from '@/ui/sheet/Sheet';

const DAY = `<h3>Old quarter</h3><p>Meet the guide at the <strong>east gate</strong>, then
<a href="https://kesmora.example/walk">walk the lanes</a>.</p><ul><li><p>Spice market</p></li><li><p>Chai with a view</p></li></ul>
<blockquote><p>Shoes come off at the temple.</p></blockquote>`;
/**
 * Task list, table, coloured and marked text and an image in one string. The page prints the terms
 * state as raw text under its field, so any rewriting that the editor reports through onChangeHtml
 * can be read there.
 */
const WEB_ONLY = `<ul data-type="taskList"><li data-type="taskItem" data-checked="true"><p>Visa</p></li></ul>
<table><tbody><tr><th><p>Guests</p></th><td><p>4</p></td></tr></tbody></table><p><span style="color: #c2185b">Paid</span> <mark>in full</mark> <img src="/favicon.ico" alt="Seal"></p>`;

/** Like the sheets that work on a copy: the text counts only once it is saved. */
function NoteSheet({ onSave, onClose }: { onSave: (html: string) => void; onClose: () => void }) {
  // A new sheet is mounted for each opening, so the text starts from this value and not from the
  // note already saved; saving replaces that note as a whole.
  const [html, setHtml] = useState('');
  const save = () => {
    onSave(html);
    onClose();
  };
  return (
    <Sheet visible dialog title="Note" primary={{ label: 'Save note', onPress: save }} onClose={onClose}>
      <RichTextField label="Sheet note" html={html} onChangeHtml={setHtml} minHeight={240} />
    </Sheet>
  );
}

export default function RichTexts() {
  const [day, setDay] = useState(DAY);
  const [note, setNote] = useState('');
  const [terms, setTerms] = useState(WEB_ONLY);
  const [writing, setWriting] = useState(false);
  return (
    <ScrollView contentContainerClassName="gap-6 p-4 pt-8" keyboardShouldPersistTaps="handled">
      <RichTextField
        label="What happens today"
        placeholder="Morning, afternoon, evening: where they go and what they do"
        html={day}
        onChangeHtml={setDay}
        helper="The traveller reads this."
      />
      <Button variant="outlined" label="Use another text" onPress={() => setDay('<p>A day at the beach.</p>')} />
      <RichTextField label="Internal note" html={note} onChangeHtml={setNote} minHeight={96} />
      <Text className="type-body-sm text-caption">{note || 'Nothing written'}</Text>
      <Button variant="outlined" label="Write in a sheet" onPress={() => setWriting(true)} />
      {writing && <NoteSheet onSave={setNote} onClose={() => setWriting(false)} />}
      <RichTextField label="Written on the web" html={terms} onChangeHtml={setTerms} />
      <Text className="type-body-sm text-caption">{terms}</Text>
      <RichTextField label="To read only" html={day} onChangeHtml={setDay} editable={false} />
      <PlainFallback label="Without the editor" html={day} onChangeHtml={setDay} helper="The traveller reads this." />
    </ScrollView>
  );
}
