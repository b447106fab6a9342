import { useRef } from 'react';
import type { TextInput } from 'react-native';

import { CONTACT_METHODS, CONTACT_TIMES } from '@/records/leads/options/leadContactOptions';
import { EMAIL_KEYBOARD } from '@/ui/fields/emailKeyboard';
import { FormSection } from '@/ui/fields/FormSection';
import { TextField } from '@/ui/fields/TextField';

import { ChipField } from './ChipField';
import type { LeadForm } from './form/LeadForm';
import { type ChangeLead, errorOf, issuesOf, type LeadTabProps } from './LeadTabProps';

export function BasicTab({ form, change, issues, warnings, isOpening }: LeadTabProps) {
  const phoneField = useRef<TextInput>(null);
  const emailField = useRef<TextInput>(null);
  return (
    <>
      <FormSection
        icon="person-outline"
        title="Who is enquiring"
        subtitle="A name and one way to reach them is enough to capture it"
      >
        <TextField
          label="Name *"
          // A new lead is made during a call.
          autoFocus={isOpening}
          next={phoneField}
          autoCapitalize="words"
          maxLength={120}
          error={errorOf(issues, 'name')}
          value={form.name}
          onChangeText={(name) => change({ name })}
        />
      </FormSection>
      <FormSection
        icon="call-outline"
        title="Contact"
        subtitle="At least a phone number or an email address"
        warnings={issuesOf(warnings, 'email', 'phone')}
      >
        <TextField
          ref={phoneField}
          label="Phone"
          next={emailField}
          keyboardType="phone-pad"
          autoComplete="tel"
          helper="With the country code, e.g. +91 98765 43210"
          error={errorOf(issues, 'phone')}
          value={form.phone}
          onChangeText={(phone) => change({ phone })}
        />
        <TextField
          ref={emailField}
          label="Email"
          {...EMAIL_KEYBOARD}
          error={errorOf(issues, 'email')}
          value={form.email}
          onChangeText={(email) => change({ email })}
        />
        <TextField
          label="Alternate phone"
          keyboardType="phone-pad"
          error={errorOf(issues, 'alternatePhone')}
          value={form.alternatePhone}
          onChangeText={(alternatePhone) => change({ alternatePhone })}
        />
        <TextField
          label="Alternate email"
          {...EMAIL_KEYBOARD}
          error={errorOf(issues, 'alternateEmail')}
          value={form.alternateEmail}
          onChangeText={(alternateEmail) => change({ alternateEmail })}
        />
      </FormSection>
      <FormSection
        icon="chatbubble-ellipses-outline"
        title="How they prefer to hear from you"
        subtitle="Tap a chosen option again to clear it"
      >
        <ChipField
          clears
          label="Prefers"
          options={CONTACT_METHODS}
          value={form.preferredContactMethod}
          onChange={(preferredContactMethod) => change({ preferredContactMethod })}
        />
        <ChipField
          clears
          label="Best time"
          options={CONTACT_TIMES}
          value={form.preferredContactTime}
          onChange={(preferredContactTime) => change({ preferredContactTime })}
        />
        <TextField
          label="Language"
          autoCapitalize="words"
          value={form.preferredLanguage}
          onChangeText={(preferredLanguage) => change({ preferredLanguage })}
        />
      </FormSection>
      <HomeSection address={form.address} change={change} />
    </>
  );
}

const PLACES = [
  ['city', 'City'],
  ['state', 'State'],
  ['country', 'Country'],
] as const;

const HomeSection = ({ address, change }: { address: LeadForm['address']; change: ChangeLead }) => (
  <FormSection icon="home-outline" title="Where they live" subtitle="Optional — useful for departure city and tax">
    {PLACES.map(([field, label]) => (
      <TextField
        key={field}
        label={label}
        autoCapitalize="words"
        value={address[field]}
        onChangeText={(text) => change({ address: { ...address, [field]: text } })}
      />
    ))}
  </FormSection>
);
