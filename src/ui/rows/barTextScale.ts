/** How far letters grow in what does not scroll: in full size, title bar and foot would leave a small phone no room between them. */
export const BAR_TEXT_SCALE = 1.4;
