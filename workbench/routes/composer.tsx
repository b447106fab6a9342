/*
 * Runs the editor frame with four tabs over one form object and a save that is simulated with a
 * timer. Pressing save first checks the name: without one the pager goes to the Guest tab and the
 * field shows its error, otherwise the write starts. The save hook supplies the pending flag and
 * the error lines, which feed the button and the place where errors are listed. A query parameter
 * decides whether that button and those lines sit at the top or in the foot.
 */
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { Text } from 'react-native';

import { formatMoney } from '@/core/money/formatMoney';
import { EditorFoot } from '@/ui/composer/EditorFoot';
import { EditorScreen } from '@/ui/composer/EditorScreen';
import { ErrorLines } from '@/ui/composer/ErrorLines';
import { SaveButton } from '@/ui/composer/SaveButton';
import { useEditorSave } from '@/ui/composer/useEditorSave';
import { useEditorTabs } from '@/ui/composer/useEditorTabs';
import { AmountField } from '@/ui/fields/AmountField';
import { FormSection } from '@/ui/fields/FormSection';
import { TextField } from '@/ui/fields/TextField';

/**
 * Key and label are the same word. The pager's goTo, the issue counts and the page rendering all
 * refer to these keys, so renaming a tab means changing them too.
 */
const TABS = ['Guest', 'Route', 'Budget', 'Notes'].map((key) => ({ key, label: key }));
const STOPS = ['Kochi', 'Munnar', 'Thekkady', 'Kumarakom', 'Alleppey', 'Varkala', 'Kovalam', 'Kanyakumari'];
/**
 * A shared constant, because the check for unsaved changes compares the form with this very
 * object.
 */
const BLANK = { name: '', budget: 0, note: '' };
const REFUSED = ['The enquiry could not be saved.', 'The budget is below the cheapest package.'];

/** The editor frame. `?save=top` has the button in the title bar; a budget under 10,000 is refused. */
export default function Composer() {
  const isOnTop = useLocalSearchParams().save === 'top';
  const [form, setForm] = useState(BLANK);
  const [tried, setTried] = useState(false);
  // Merges into the latest form through the updater, so two changes in a row don't overwrite each
  // other. It creates a new object on each call.
  const change = (fields: Partial<typeof BLANK>) => setForm((old) => ({ ...old, ...fields }));
  const pager = useEditorTabs(TABS);
  // The comparison is by identity: the discard question is passed from the first edit on, and
  // typing a name and erasing it again still counts as a change.
  const { save, pending, errorLines } = useEditorSave(
    form !== BLANK && { title: 'Discard this enquiry?', message: 'Nothing has been saved yet.' },
  );
  // Stays null until the first press of save, so a fresh form shows no error. After that it
  // follows the name as it is typed.
  const error = tried && !form.name ? 'Enter a name.' : null;

  const write = async () => {
    await new Promise((done) => setTimeout(done, 500));
    // 9,999 is refused and 10,000 goes through. The throw is what makes the save fail; the lines
    // shown come from REFUSED, not from this message.
    if (form.budget < 10_000) throw new Error('refused');
    return { message: 'Enquiry saved' };
  };
  // The attempt is recorded before the name is checked, so the error is there when the Guest tab
  // comes into view. The check is for an empty string, and a name of spaces passes.
  const onPress = () => {
    setTried(true);
    if (form.name) void save(write, () => REFUSED);
    else pager.goTo('Guest');
  };
  // Built once for both places, so the title bar and the foot share the same label, pending state
  // and handler.
  const button = { label: 'Save', loadingLabel: 'Saving…', pending, onPress };

  return (
    <EditorScreen
      title="New enquiry"
      problem={isOnTop && error ? '1 issue' : undefined}
      trailing={isOnTop && <SaveButton {...button} />}
      hidingHeader={!isOnTop}
      pager={pager}
      saving={pending}
      counts={{ Guest: error ? 1 : 0 }}
      inputs={{ form, error, errorLines }}
      renderPage={(key, { form, error, errorLines }) => (
        <>
          {isOnTop && <ErrorLines boxed lines={errorLines} />}
          {key === 'Guest' && (
            <FormSection icon="person-outline" title="Who is enquiring" subtitle="A name is enough to capture it">
              <TextField label="Name" value={form.name} error={error} onChangeText={(name) => change({ name })} />
            </FormSection>
          )}
          {key === 'Route' &&
            STOPS.map((stop, index) => (
              <FormSection key={stop} icon="location-outline" title={stop} subtitle={`Night ${index + 1}`}>
                <Text className="type-body-md text-on-surface">{`A room with a view for ${form.name || 'the guest'}`}</Text>
              </FormSection>
            ))}
          {key === 'Budget' && (
            <FormSection icon="wallet-outline" title="What they can spend" subtitle="For the whole party">
              <AmountField label="Amount" value={form.budget} onChange={(budget) => change({ budget })} />
            </FormSection>
          )}
          {key === 'Notes' && <TextField label="Note" value={form.note} onChangeText={(note) => change({ note })} />}
        </>
      )}
      foot={
        !isOnTop && (
          <EditorFoot errorLines={errorLines} save={button}>
            <Text className="type-body-sm text-caption">{form.name || 'New enquiry · draft'}</Text>
            <Text className="type-title-lg font-bold text-on-surface">{formatMoney(form.budget, 'INR')}</Text>
          </EditorFoot>
        )
      }
    />
  );
}
