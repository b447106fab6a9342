/**
 * Maps staff roles to permissions and answers what a role may do. A role name arrives as a loose
 * string, is translated by `normalizeRole` if it is a legacy alias, and then selects one fixed
 * list in `ROLE_PERMISSIONS`; a missing or unknown role ends with no rights. Nothing here keeps
 * state. `getAssignableRoles` uses the same translation but its own rules, not the permission
 * lists.
 */
const ROLES = {
  OWNER: 'owner',
  ADMIN: 'admin',
  TRAVEL_CONSULTANT: 'travel_consultant',
  VIEWER: 'viewer',
  ACCOUNTANT: 'accountant',
  AUDITOR: 'auditor',
} as const;

/**
 * Made from the values above, so adding a role there makes `ROLE_PERMISSIONS` fail to compile
 * until it has a list.
 */
export type StaffRole = (typeof ROLES)[keyof typeof ROLES];

/**
 * Keeps the order in which `ROLES` is written, which is also the order `getAssignableRoles`
 * returns.
 */
const ALL_ROLES: readonly StaffRole[] = Object.values(ROLES);

/**
 * The single source of permission names: `PermissionKey` and the owner's list both derive from it.
 */
export const PERMISSIONS = {
  ORG_MANAGE: 'org:manage',
  ORG_BILLING: 'org:billing',
  ORG_DELETE: 'org:delete',
  ORG_SETTINGS: 'org:settings',
  TEAM_READ: 'team:read',
  TEAM_INVITE: 'team:invite',
  TEAM_UPDATE: 'team:update',
  TEAM_REMOVE: 'team:remove',
  CUSTOMER_READ: 'customer:read',
  CUSTOMER_CREATE: 'customer:create',
  CUSTOMER_UPDATE: 'customer:update',
  CUSTOMER_DELETE: 'customer:delete',
  CUSTOMER_PERSONAL_DATA: 'customer:personal_data',
  LEAD_MANAGE: 'lead:manage',
  LEAD_READ: 'lead:read',
  LEAD_CREATE: 'lead:create',
  LEAD_UPDATE: 'lead:update',
  LEAD_ASSIGN: 'lead:assign',
  LEAD_DELETE: 'lead:delete',
  LEAD_READ_ALL: 'lead:read_all',
  LEAD_EXPORT: 'lead:export',
  LEAD_MERGE: 'lead:merge',
  INTEGRATION_READ: 'integration:read',
  INTEGRATION_CREATE: 'integration:create',
  INTEGRATION_MANAGE: 'integration:manage',
  INTEGRATION_CREDENTIALS: 'integration:credentials',
  INTEGRATION_EVENTS_READ: 'integration:events_read',
  INTEGRATION_PAYLOAD_READ: 'integration:payload_read',
  INTEGRATION_REPLAY: 'integration:replay',
  INTEGRATION_PRIVACY: 'integration:privacy',
  QUOTATION_READ: 'quotation:read',
  QUOTATION_CREATE: 'quotation:create',
  QUOTATION_UPDATE: 'quotation:update',
  QUOTATION_DELETE: 'quotation:delete',
  QUOTATION_APPROVE: 'quotation:approve',
  QUOTATION_SEND: 'quotation:send',
  BOOKING_READ: 'booking:read',
  BOOKING_CREATE: 'booking:create',
  BOOKING_UPDATE: 'booking:update',
  BOOKING_DELETE: 'booking:delete',
  BOOKING_CONFIRM: 'booking:confirm',
  SUPPLIER_MANAGE: 'supplier:manage',
  VOUCHER_MANAGE: 'voucher:manage',
  DISPATCH_MANAGE: 'dispatch:manage',
  INCIDENT_MANAGE: 'incident:manage',
  EXPENSE_RECORD: 'expense:record',
  FEEDBACK_MANAGE: 'feedback:manage',
  DOCUMENT_VERIFY: 'document:verify',
  PACKAGE_MANAGE: 'package:manage',
  REVIEW_MANAGE: 'review:manage',
  INVOICE_READ: 'invoice:read',
  INVOICE_CREATE: 'invoice:create',
  INVOICE_UPDATE: 'invoice:update',
  INVOICE_DELETE: 'invoice:delete',
  PAYMENT_MANAGE: 'payment:manage',
  PAYMENT_RECORD: 'payment:record',
  PAYMENT_GATEWAY: 'payment:gateway',
  FINANCE_REPORT: 'finance:report',
  CATALOG_READ: 'catalog:read',
  CATALOG_MANAGE: 'catalog:manage',
  REPORT_READ: 'report:read',
  DASHBOARD_READ: 'dashboard:read',
} as const;

export type PermissionKey = (typeof PERMISSIONS)[keyof typeof PERMISSIONS];

/**
 * Since owner and admin are built from this list, a new permission reaches both at once, while the
 * other roles get it only when it is added to their lists.
 */
const ALL_PERMISSIONS: readonly PermissionKey[] = Object.values(PERMISSIONS);
/**
 * What separates an admin from the owner. A new right that admins must not hold has to be named
 * here, or the filter below lets it through.
 */
const OWNER_ONLY: readonly PermissionKey[] = [
  PERMISSIONS.ORG_BILLING,
  PERMISSIONS.ORG_DELETE,
  PERMISSIONS.PAYMENT_GATEWAY,
];

/**
 * No role inherits from another, and a check looks for the exact key. `lead:manage` isn't expanded
 * on lookup, so the consultant's list spells out read, create and update beside it. The read-only
 * roles aren't strict subsets either: `viewer` holds `report:read`, which `travel_consultant`
 * lacks.
 */
const ROLE_PERMISSIONS: Readonly<Record<StaffRole, readonly PermissionKey[]>> = {
  owner: ALL_PERMISSIONS,
  admin: ALL_PERMISSIONS.filter((permission) => !OWNER_ONLY.includes(permission)),
  travel_consultant: [
    PERMISSIONS.CUSTOMER_READ,
    PERMISSIONS.CUSTOMER_CREATE,
    PERMISSIONS.CUSTOMER_UPDATE,
    PERMISSIONS.LEAD_MANAGE,
    PERMISSIONS.LEAD_READ,
    PERMISSIONS.LEAD_CREATE,
    PERMISSIONS.LEAD_UPDATE,
    PERMISSIONS.QUOTATION_READ,
    PERMISSIONS.QUOTATION_CREATE,
    PERMISSIONS.QUOTATION_UPDATE,
    PERMISSIONS.QUOTATION_APPROVE,
    PERMISSIONS.QUOTATION_SEND,
    PERMISSIONS.BOOKING_READ,
    PERMISSIONS.BOOKING_CREATE,
    PERMISSIONS.BOOKING_UPDATE,
    PERMISSIONS.BOOKING_CONFIRM,
    PERMISSIONS.SUPPLIER_MANAGE,
    PERMISSIONS.VOUCHER_MANAGE,
    PERMISSIONS.DISPATCH_MANAGE,
    PERMISSIONS.INCIDENT_MANAGE,
    PERMISSIONS.EXPENSE_RECORD,
    PERMISSIONS.FEEDBACK_MANAGE,
    PERMISSIONS.DOCUMENT_VERIFY,
    PERMISSIONS.PACKAGE_MANAGE,
    PERMISSIONS.REVIEW_MANAGE,
    PERMISSIONS.INVOICE_READ,
    PERMISSIONS.PAYMENT_RECORD,
    PERMISSIONS.CATALOG_READ,
    PERMISSIONS.CATALOG_MANAGE,
    PERMISSIONS.DASHBOARD_READ,
  ],
  viewer: [
    PERMISSIONS.CUSTOMER_READ,
    PERMISSIONS.LEAD_READ,
    PERMISSIONS.QUOTATION_READ,
    PERMISSIONS.BOOKING_READ,
    PERMISSIONS.INVOICE_READ,
    PERMISSIONS.CATALOG_READ,
    PERMISSIONS.REPORT_READ,
    PERMISSIONS.DASHBOARD_READ,
  ],
  accountant: [
    PERMISSIONS.CUSTOMER_READ,
    PERMISSIONS.CUSTOMER_UPDATE,
    PERMISSIONS.QUOTATION_READ,
    PERMISSIONS.BOOKING_READ,
    PERMISSIONS.INVOICE_READ,
    PERMISSIONS.INVOICE_CREATE,
    PERMISSIONS.INVOICE_UPDATE,
    PERMISSIONS.INVOICE_DELETE,
    PERMISSIONS.PAYMENT_MANAGE,
    PERMISSIONS.PAYMENT_RECORD,
    PERMISSIONS.FINANCE_REPORT,
    PERMISSIONS.CATALOG_READ,
    PERMISSIONS.REPORT_READ,
    PERMISSIONS.DASHBOARD_READ,
  ],
  auditor: [
    PERMISSIONS.CUSTOMER_READ,
    PERMISSIONS.LEAD_READ,
    PERMISSIONS.LEAD_READ_ALL,
    PERMISSIONS.QUOTATION_READ,
    PERMISSIONS.BOOKING_READ,
    PERMISSIONS.INVOICE_READ,
    PERMISSIONS.FINANCE_REPORT,
    PERMISSIONS.CATALOG_READ,
    PERMISSIONS.REPORT_READ,
    PERMISSIONS.DASHBOARD_READ,
  ],
};

/** The lead rights that "lead:manage" stands for. */
const LEAD_EVERYDAY_PERMISSIONS: readonly PermissionKey[] = [
  PERMISSIONS.LEAD_READ,
  PERMISSIONS.LEAD_CREATE,
  PERMISSIONS.LEAD_UPDATE,
  PERMISSIONS.LEAD_MANAGE,
];

/** Role names of earlier versions that accounts still carry. */
const LEGACY_ROLE_ALIASES: Readonly<Record<string, StaffRole>> = {
  manager: ROLES.ADMIN,
  sales_manager: ROLES.ADMIN,
  operations_manager: ROLES.ADMIN,
  agent: ROLES.TRAVEL_CONSULTANT,
  operations: ROLES.TRAVEL_CONSULTANT,
  presales: ROLES.TRAVEL_CONSULTANT,
  marketing: ROLES.TRAVEL_CONSULTANT,
  contracting: ROLES.TRAVEL_CONSULTANT,
  ticketing: ROLES.TRAVEL_CONSULTANT,
  tour_manager: ROLES.TRAVEL_CONSULTANT,
  customer_support: ROLES.TRAVEL_CONSULTANT,
};

/** Own keys only: a role named "constructor" is no role. */
const entry = <T>(table: Readonly<Record<string, T>>, key: string): T | undefined =>
  Object.hasOwn(table, key) ? table[key] : undefined;

/**
 * Translates legacy names and passes any other name through unchanged, so the result isn't
 * necessarily a `StaffRole`: `agent` becomes `travel_consultant`, but `constructor` stays
 * `constructor`. Callers have to cope with unknown names.
 */
function normalizeRole(role: string | null | undefined): string | null {
  if (!role) return null;
  return entry(LEGACY_ROLE_ALIASES, role) ?? role;
}

/**
 * Fails closed: a null role or an unknown name finds no entry and gets the empty list, so each
 * check on it is false. `entry` looks at own keys only, which keeps inherited names from returning
 * something that isn't a list.
 */
const getPermissionsForRole = (role: string | null | undefined): readonly PermissionKey[] =>
  entry(ROLE_PERMISSIONS, normalizeRole(role) ?? '') ?? [];

/** Decides every right that the app grants on the phone. */
export const roleHasPermission = (role: string | null | undefined, permission: PermissionKey): boolean =>
  getPermissionsForRole(role).includes(permission);

/** The roles that somebody may give to others. @public */
export function getAssignableRoles(role: string | null | undefined): StaffRole[] {
  // Translated first, so the legacy `manager` hands out roles just as an admin does.
  const assigner = normalizeRole(role);
  // Ownership can't be handed out, not even by an owner.
  const withheld: StaffRole[] = [ROLES.OWNER];
  // An admin can't make further admins. An owner thus gets five roles to choose from, an admin
  // four, and everyone else none.
  if (assigner === ROLES.ADMIN) withheld.push(ROLES.ADMIN);
  else if (assigner !== ROLES.OWNER) return [];
  return ALL_ROLES.filter((candidate) => !withheld.includes(candidate));
}

/** @public */
export function expandLeadPermissions(permissions: readonly PermissionKey[] = []): PermissionKey[] {
  // Only `lead:manage` widens the list; without it the input comes back with nothing but
  // duplicates removed.
  const everyday = permissions.includes(PERMISSIONS.LEAD_MANAGE) ? LEAD_EVERYDAY_PERMISSIONS : [];
  // A `Set` keeps the first place of each value. For `['lead:manage']` the spread gives manage,
  // read, create, update, manage, and the last one is dropped. The result is a new array, so the
  // caller's list stays as it was.
  return [...new Set([...permissions, ...everyday])];
}
