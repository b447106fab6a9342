/*
 * Shows one customer, read by the id in the route, as a set of tabs under a heading.
 * `CustomerDetailScreen` starts the query and leaves it to `DetailGate` to hand over the customer.
 * `CustomerDetail` then holds the open tab, the permission and the actions, and passes each tab
 * what it needs. The Edit button and the documents tab both reach the editor through `openEditor`.
 */
import { useQueryClient } from '@tanstack/react-query';
import { router, useLocalSearchParams } from 'expo-router';
import { useState } from 'react';

import { refresh } from '@/core/api/refresh';
import { useBaseCurrency } from '@/core/settings/useMySettings';
import type { Customer } from '@/records/customers/Customer';
import { TIER } from '@/records/customers/customerOptions';
import { customerKeys, useCustomer } from '@/records/customers/customerQueries';
import {
  type CustomerComposerTab,
  DEFAULT_VIEW_CUSTOMER_TAB,
  editorTabForViewerTab,
  VIEW_CUSTOMER_TABS,
  type ViewCustomerTab,
} from '@/records/customers/customerTabs';
import { customerName, customerPlace, isBusiness, supportingLine } from '@/records/customers/customerTexts';
import { useCustomerActions } from '@/records/customers/useCustomerActions';
import { useCustomerPermissions } from '@/records/customers/useCustomerPermissions';
import { ToneBadge } from '@/ui/badges/ToneBadge';
import { DetailGate } from '@/ui/detail/screen/DetailGate';
import { DetailScreen } from '@/ui/detail/screen/DetailScreen';
import { HeroBadge } from '@/ui/detail/screen/HeroBadge';
import { HeroFact, HeroHeading } from '@/ui/detail/screen/HeroHeading';
import { useLeave } from '@/ui/screen/useLeave';

import { ActivityTab } from './ActivityTab';
import { BillingTab } from './BillingTab';
import { DocumentsTab } from './DocumentsTab';
import { OverviewTab } from './OverviewTab';
import { PreferencesTab } from './PreferencesTab';
import { TripsTab } from './TripsTab';

/**
 * Serves both as the gate's parent and as the place to leave for after archiving.
 */
const LIST = '/more/customers';
/**
 * Built once outside the components, so the array stays the same one from render to render.
 */
const TABS = VIEW_CUSTOMER_TABS.map(({ id, label }) => ({ key: id, label }));

export function CustomerDetailScreen() {
  const { id } = useLocalSearchParams<{ id: string }>();
  return (
    <DetailGate id={id} read={useCustomer(id)} parent={LIST} title="Customer">
      {(customer) => <CustomerDetail id={id} customer={customer} />}
    </DetailGate>
  );
}

function CustomerDetail({ id, customer }: { id: string; customer: Customer }) {
  // This state begins when the gate first renders a customer, so a newly mounted page starts on
  // the default tab. The Edit button reads it to choose the editor's tab.
  const [tab, setTab] = useState<ViewCustomerTab>(DEFAULT_VIEW_CUSTOMER_TAB);
  const client = useQueryClient();
  const currency = useBaseCurrency();
  const { edit } = useCustomerPermissions();
  const onArchived = useLeave(LIST);
  // Edit has its own button here and the contact links sit in the overview, so the menu is asked
  // to go without them. `restore` and `restoring` are not for the menu: they feed the archived
  // notice in the overview.
  const { items, restore, restoring } = useCustomerActions(customer, {
    edit: false,
    view: false,
    contact: false,
    onArchived,
  });
  // Archived customers are read-only even for those who may edit. Restoring must therefore go by
  // `edit` alone: `isEditable` is false for every archived customer and would hide Restore exactly
  // where it is needed.
  const isEditable = edit && !customer.isDeleted;

  // Spreading null adds nothing, so without a tab the params are just { id }, with no empty `tab`
  // key. With 'documents' they are { id, tab: 'documents' }.
  const openEditor = (at: CustomerComposerTab | null) =>
    router.push({ pathname: '/customer/edit/[id]', params: { id, ...(at && { tab: at }) } });

  // There is no default case, so a new tab id needs its own case here or its page comes out
  // undefined.
  const renderPage = (key: ViewCustomerTab) => {
    switch (key) {
      case 'overview':
        return (
          <OverviewTab
            customer={customer}
            currency={currency}
            canRestore={edit}
            restoring={restoring}
            onRestore={restore}
          />
        );
      case 'trips':
        return <TripsTab customer={customer} currency={currency} />;
      case 'documents':
        return <DocumentsTab customer={customer} onEdit={isEditable ? openEditor : undefined} />;
      case 'billing':
        return <BillingTab customer={customer} currency={currency} />;
      case 'preferences':
        return <PreferencesTab customer={customer} />;
      case 'activity':
        return <ActivityTab customer={customer} />;
    }
  };

  // `version` lists the values that the pages are drawn from. `isEditable` is not among them
  // because it follows from `customer` and `edit`, which are; a page that starts to depend on
  // another value needs the list looked at again.
  return (
    <DetailScreen
      head={{ emblem: isBusiness(customer) ? 'business' : 'person' }}
      badges={!!customer.isDeleted && <HeroBadge label="Archived" tone="neutral" icon="archive-outline" />}
      heading={<CustomerHeading customer={customer} />}
      edit={isEditable ? { label: 'Edit customer', onPress: () => openEditor(editorTabForViewerTab(tab)) } : undefined}
      menu={{ items }}
      tabs={TABS}
      tab={tab}
      onTabChange={setTab}
      renderPage={renderPage}
      version={[customer, currency, edit, restoring]}
      onRefresh={() => refresh(client, customerKeys.summary(id), customerKeys.histories(id))}
    />
  );
}

function CustomerHeading({ customer }: { customer: Customer }) {
  const name = customerName(customer);
  const place = customerPlace(customer);
  // A customer without a tier, or with one that `TIER` doesn't hold, gets undefined here and so no
  // badge.
  const tier = TIER[customer.customerTier ?? ''];
  // The supporting line is asked to leave the tier out, as it has a badge of its own below. That
  // lower part appears when there is a place or a tier, and is dropped whole when there is
  // neither.
  return (
    <HeroHeading
      avatar={{ name, seed: customer._id ?? '', shape: isBusiness(customer) ? 'square' : 'circle' }}
      title={name}
      line={supportingLine(customer, { tier: false })}
    >
      {!!(place || tier) && (
        <>
          <HeroFact icon="location-outline" text={place} />
          {tier && <ToneBadge size="sm" {...tier} />}
        </>
      )}
    </HeroHeading>
  );
}
