// The app does not use it yet: what a new customer link starts with.
/** Parts of a customer link's settings that are set on the web alone. */
export const LINK_PRIVACY_DEFAULTS = Object.freeze({
  emailVerification: false,
  rememberDays: 7,
  expireAfterDays: null,
});

export const LINK_CONVERSATION_DEFAULTS = Object.freeze({
  enabled: true,
  notify: 'manager',
  emailTeam: true,
  emailCustomer: true,
});
