/** What the rows of a group share: icon slot, text and trailing content on one line. The surface comes from the group. */
export const ROW_FRAME = 'flex-row items-center gap-4 rounded-sm px-4';
