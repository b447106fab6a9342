/*
 * Holds the whole customer form in one state object and shares it with five tab pages through the
 * `CustomerTab` context, for new and existing customers alike. Each render turns the form into a
 * request payload and compares it with the payload of the form as opened; that comparison drives
 * the leave warning and, when editing, the Save button. Saving a new customer checks the form and
 * then creates the record. Saving an existing one hands `saveChanges` a set of callbacks for
 * reading, merging, checking and sending, and `goOn` can replace both form and baseline.
 */
import { useEffect, useState } from 'react';

import { useBaseCurrency } from '@/core/settings/useMySettings';
import { snackbar } from '@/core/snackbar/snackbar';
import { plural } from '@/core/text/plural';
import { setIn } from '@/core/values/setIn';
import { fetchCustomer } from '@/records/customers/customerQueries';
import { CUSTOMER_COMPOSER_TABS, countErrorsByTab, tabForField } from '@/records/customers/customerTabs';
import { useCreateCustomer, useUpdateCustomer } from '@/records/customers/customerWrites';
import { EditorScreen } from '@/ui/composer/EditorScreen';
import { ErrorLines } from '@/ui/composer/ErrorLines';
import { SaveButton } from '@/ui/composer/SaveButton';
import { type Saved, useEditorSave } from '@/ui/composer/useEditorSave';
import { useEditorTabs } from '@/ui/composer/useEditorTabs';
import { showFirstError } from '@/ui/issues/showFirstError';

import { BasicTab } from './BasicTab';
import { BillingTab } from './BillingTab';
import { DocumentsTab } from './DocumentsTab';
import { addTags, type CustomerForm, formName } from './form/CustomerForm';
import { formFromCustomer } from './form/formFromCustomer';
import { mergeCustomer } from './form/mergeCustomer';
import { toCustomerPayload } from './form/toCustomerPayload';
import { updateReport } from './form/updateReport';
import { type FieldErrors, validateCustomerForm } from './form/validateCustomerForm';
import { NotesTab } from './NotesTab';
import { PreferencesTab } from './PreferencesTab';
import { CustomerTab, type CustomerTabProps } from './useCustomerTab';

export interface CustomerEditorProps {
  /** Read once. */
  initial: CustomerForm;
  /** Missing for a new customer. */
  customerId?: string;
  initialTab?: string;
}

/**
 * Used in two places: `EditCustomerRoute` gives it to the gate when the loaded record is archived,
 * and the save gives it as the reason when the record read back is archived.
 */
export const ARCHIVED = {
  title: 'This customer is archived',
  description: 'Restore them from their page first; an archived record cannot be edited.',
};

/**
 * Built once, outside the component. The elements take no props, so whatever a page shows of the
 * form has to reach it through the `CustomerTab` context. The keys must match the tab keys that
 * `renderPage` receives.
 */
const PAGES = {
  basic: <BasicTab />,
  documents: <DocumentsTab />,
  billing: <BillingTab />,
  preferences: <PreferencesTab />,
  notes: <NotesTab />,
};

const WORDS = {
  create: {
    save: 'Save the new customer',
    failure: 'The customer could not be created. Try again.',
    leaving: {
      title: 'Discard this customer?',
      message: 'Nothing has been saved yet. Leaving now loses everything entered on every tab.',
    },
  },
  update: {
    save: 'Save changes',
    failure: 'Your changes could not be saved. Try again.',
    leaving: {
      title: 'Discard your changes?',
      message: 'Your changes to this customer have not been saved. Leaving now loses them.',
    },
  },
};

/**
 * One shared object, so `errors` keeps the same identity from render to render until the first
 * save attempt.
 */
const NO_ERRORS: FieldErrors = {};

export function CustomerEditor({ initial, customerId, initialTab }: CustomerEditorProps) {
  const editing = customerId !== undefined;
  const mode = editing ? 'update' : 'create';
  const words = WORDS[mode];
  // The baseline for `isDirty` and for validation while editing. Only `goOn` moves it; typing
  // changes `form` alone.
  const [opened, setOpened] = useState(initial);
  const [form, setForm] = useState(initial);
  const [typedTag, setTypedTag] = useState('');
  const [isAttempted, setAttempted] = useState(false);
  const pager = useEditorTabs(CUSTOMER_COMPOSER_TABS, initialTab);
  const baseCurrency = useBaseCurrency();
  const { mutateAsync: create } = useCreateCustomer();
  // Hooks must run on every render, so this one is set up for a new customer too. `onSave` hands
  // `update` on only when there is a `customerId`.
  const { mutateAsync: update } = useUpdateCustomer(customerId ?? '');

  // A press on "Save" doesn't take the focus from the tag input, which would have added the tag.
  const typed = { ...form, tags: addTags(form.tags, typedTag) };
  const payload = toCustomerPayload(typed, { mode });
  // Both sides go through the same conversion, so an edit counts as a change only if it alters
  // what would be sent. Typing a character and deleting it again leaves the form clean.
  const openedText = JSON.stringify(toCustomerPayload(opened, { mode }));
  const isDirty = JSON.stringify(payload) !== openedText;
  const { save, saveChanges, pending, errorLines, isInDoubt, clearErrors } = useEditorSave(isDirty && words.leaving);
  // Nothing is marked before the first press on Save. After that the form is checked on each
  // render, so an issue goes away as soon as its field is put right.
  const errors = isAttempted ? validateCustomerForm(form, editing ? opened : undefined) : NO_ERRORS;
  const issues = Object.keys(errors).length;
  // The updater form builds on the latest state, so two calls in the same event both take effect.
  const set: CustomerTabProps['set'] = (path, value) => setForm((now) => setIn(now, path, value));

  // A refusal stands at the top of the page.
  useEffect(() => {
    // Runs as an effect because the lines have to be rendered before they can be shown.
    if (errorLines) showFirstError();
  }, [errorLines]);

  // Returns true when there is nothing to fix. Otherwise it opens the tab of the first path in the
  // validator's key order, and reports the total: one path reads "1 field needs fixing", three
  // read "3 fields need fixing".
  const passes = (checked: CustomerForm, stored?: CustomerForm): boolean => {
    const paths = Object.keys(validateCustomerForm(checked, stored));
    const [first] = paths;
    if (!first) return true;
    pager.goTo(tabForField(first));
    showFirstError();
    const need = paths.length === 1 ? 'field needs' : 'fields need';
    snackbar(`${paths.length} ${need} fixing before this customer can be saved.`);
    return false;
  };

  const createOne = async (): Promise<Saved> => {
    // An answer without an id still counts as created; there is just no page to open.
    const id = (await create(payload))?._id;
    return {
      message: 'Customer created.',
      open: id ? `/more/customers/${id}` : undefined,
    };
  };

  const onSave = () => {
    setAttempted(true);
    if (customerId !== undefined) {
      return saveChanges(
        {
          opened,
          form: typed,
          // Reads the record again at save time, as it may have changed since the editor opened.
          read: () => fetchCustomer(customerId),
          toForm: formFromCustomer,
          merge: mergeCustomer,
          closed: (customer) => !!customer.isDeleted && ARCHIVED,
          passes,
          toBody: (merged, stored) => toCustomerPayload(merged, { mode, stored }),
          send: update,
          // `stored` becomes the new baseline, so what is left to save is measured against the
          // newer record. The tag input is emptied because the form handed over was `typed`, which
          // already took that tag in.
          goOn: (merged, stored) => {
            setForm(merged);
            setOpened(stored);
            setTypedTag('');
          },
          saved: (answer, sent, before) => ({ message: updateReport(before, sent, answer ?? undefined) }),
        },
        words.failure,
      );
    }
    // Comes before the check because a failed check never reaches `save`.
    clearErrors();
    return passes(form) && save(createOne, words.failure);
  };

  // Save stays enabled for a new customer even when nothing is entered, so that a press can point
  // out the required fields. When editing it is disabled while the payload equals the opened one,
  // unless `isInDoubt` is set.
  return (
    <EditorScreen
      title={editing ? `Edit ${formName(form) || 'customer'}` : 'New customer'}
      problem={issues > 0 ? plural(issues, 'issue') : undefined}
      trailing={
        <SaveButton
          label="Save"
          loadingLabel="Saving…"
          a11yLabel={pending ? 'Saving' : words.save}
          hint="Nothing to save yet"
          pending={pending}
          disabled={editing && !isDirty && !isInDoubt}
          onPress={onSave}
        />
      }
      pager={pager}
      saving={pending}
      counts={countErrorsByTab(errors)}
      inputs={{ form, typedTag, baseCurrency, errors, errorLines }}
      renderPage={(key, { errors: shown, errorLines: lines, ...values }) => (
        <CustomerTab value={{ ...values, set, setTypedTag, editing, err: (path) => shown[path] ?? null }}>
          <ErrorLines boxed lines={lines} />
          {PAGES[key]}
        </CustomerTab>
      )}
    />
  );
}
