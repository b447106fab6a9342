/** The signed-in user as the service gives it. */
export interface CurrentUser {
  _id?: string;
  id?: string;
  email?: string;
  firstName?: string;
  lastName?: string;
  mobile?: string;
  /** May still be a role name of an earlier version. */
  role?: string;
  /** An address, an asset id or a storage name. */
  avatar?: string;
  organization?: { name?: string };
  tenantId?: string | { _id?: string };
}

export const userId = (user: CurrentUser | null | undefined): string | undefined => user?._id ?? user?.id;
