/** The record that a notification is about. */
export interface RelatedRecord {
  entityType?: string;
  entityId?: string;
}

/** The data of a push message. Any of it may be missing. */
export interface PushPayload {
  notificationId?: string;
  /** A path of the web application. */
  actionUrl?: string;
  relatedTo?: RelatedRecord;
  category?: string;
}

/** An entry of the inbox. */
export interface NotificationItem {
  id: string;
  title: string;
  body: string;
  category: string;
  severity: string;
  /** A Material icon, with "_" or "-" between the words. */
  icon?: string;
  actor?: { name: string };
  createdAt: string;
  isUnread: boolean;
  status: 'read' | 'unread';
  actionUrl?: string;
  relatedTo?: RelatedRecord;
}

export interface NotificationFeedPage {
  items: NotificationItem[];
  hasMore: boolean;
  nextCursor?: string | null;
}

export interface UnreadSummary {
  /** Not yet seen in the inbox. */
  unseen?: number;
  /** Not yet read. */
  total: number;
}

interface NotificationCategory {
  id: string;
  label: string;
  events: { mandatory: boolean }[];
}

export interface NotificationPreferences {
  preferences: {
    emailEnabled: boolean;
    quietHours: { enabled: boolean };
    /** Categories the user turned off. */
    mutedCategories: string[];
  };
  schema: NotificationCategory[];
}
