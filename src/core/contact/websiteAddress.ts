/** With or without its protocol. */
export const WEBSITE_RE = /^(https?:\/\/)?([\w-]+\.)+[\w-]+(\/.*)?$/i;
