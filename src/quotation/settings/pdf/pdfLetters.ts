/*
 * Settles the greeting and the footer of a PDF, each as HTML to print and as plain text to edit. A
 * choice is plain text and wins unless it is undefined; otherwise the agency's HTML holds. So the
 * HTML getters convert the choice, and the text getters convert the agency's letter.
 */
import { htmlToText } from '@/core/text/htmlPlainLines';
import { textToHtml } from '@/core/text/textToHtml';

/** The letter under the cover of a quotation whose agency wrote none. */
export const DEFAULT_GREETING_MESSAGE =
  '<p>Greetings from <strong>{{COMPANY_NAME}}</strong>!</p>' +
  '<p>We are delighted to present this customized travel itinerary for your upcoming trip to ' +
  '<strong>{{DESTINATION}}</strong>. This <strong>{{TRIP_DURATION}}</strong> journey has been carefully curated ' +
  'by our team to ensure a memorable experience.</p>' +
  '<p>Please review the details below and feel free to reach out if you would like any modifications. ' +
  'We are happy to tailor every aspect to your preferences.</p>';

type Choices = { greeting?: string; footer?: string };
type Defaults = { greetingMessage?: string | null; customFooterText?: string | null } | null;

/**
 * An empty agency greeting counts as none and gives way to the default letter.
 */
const agencyGreeting = (defaults?: Defaults) => defaults?.greetingMessage || DEFAULT_GREETING_MESSAGE;
const agencyFooter = (defaults?: Defaults) => defaults?.customFooterText ?? '';

export const greetingHtml = ({ greeting }: Choices, defaults?: Defaults): string =>
  greeting === undefined ? agencyGreeting(defaults) : textToHtml(greeting);

/**
 * An empty choice is still a choice: with '' the agency's footer doesn't come back.
 */
export const footerHtml = ({ footer }: Choices, defaults?: Defaults): string =>
  footer === undefined ? agencyFooter(defaults) : textToHtml(footer);

/** What the text field starts with. */
export const greetingText = ({ greeting }: Choices, defaults?: Defaults): string =>
  greeting ?? htmlToText(agencyGreeting(defaults));

export const footerText = ({ footer }: Choices, defaults?: Defaults): string =>
  footer ?? htmlToText(agencyFooter(defaults));

/** Whether editing as plain text would lose something. */
export const hasFormatting = (html: string): boolean =>
  /<(?:strong|b|em|i|u|s|ul|ol|li|a|h[1-6]|blockquote)\b/i.test(html);
