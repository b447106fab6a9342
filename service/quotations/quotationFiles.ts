/*
 * Makes the PDFs of quotations and shows customers their offers. No drawing goes on in the
 * background: startPdf files a job with its start time and its text, and each later question
 * compares that time with the world's clock. The agency's routes go through quotationOf and its
 * permission, while the offers routes ask only for a key or a token. The jobs of all quotations
 * share one list with the newest first, which the search for the latest file relies on.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';

import { PERMISSIONS } from '@/core/roles/roles';
import { packageName, packageTotal } from '@/quotation/data/quotationPackages';
import type { GeneratedPdf } from '@/quotation/data/quotationQueries';
import { quotationTitle } from '@/quotation/data/quotationTexts';

import { answer } from '../answers';
import { smallPdf } from '../storage/smallPdf';
import { type Area, type Call, type Env, nowOf, recordsOf, type World } from '../World';
import { ONE_QUOTATION, quotationOf } from './quotationDesk';
import { type SeededQuotation, seedQuotations } from './quotationSeeds';

/** How long the service draws a PDF. */
const DRAWING_MS = 1500;

/**
 * A job is never marked as finished. Its state follows from startedAt, and the bytes are made from
 * lines whenever the file is asked for.
 */
type PdfJob = {
  quotationId: string;
  cacheKey: string;
  startedAt: string;
  displayCurrency: string;
  template: string;
  /** What the file shows, whatever becomes of the quotation. */
  lines: string[];
};

/** The PDFs of the quotations that went out by e-mail, the newest first. The quotations may have changed by now. */
const seedPdfJobs = (world: World): PdfJob[] =>
  seedQuotations(world).flatMap((quotation) => {
    const { _id, workflow } = quotation;
    // flatMap drops the empty list, so a quotation sent another way or not at all gets no job.
    if (workflow.delivery?.channel !== 'email') return [];
    return {
      quotationId: _id,
      cacheKey: `${_id}-1`,
      startedAt: workflow.delivery.lastSentAt ?? '',
      displayCurrency: 'INR',
      template: 'classic',
      lines: linesOf(quotation),
    };
  });

const jobsIn = (c: Call) => recordsOf(c.get('world'), seedPdfJobs);
/**
 * A job is processing until 1499 ms after its start and ready from 1500 ms on.
 */
const isDrawn = (c: Call, { startedAt }: PdfJob) =>
  c.get('world').now().getTime() - Date.parse(startedAt) >= DRAWING_MS;

/** With an e-mail goes the newest file, and a new one only where there is none. */
export function attachPdf(c: Call, quotation: SeededQuotation): void {
  if (!jobsIn(c).some(({ quotationId }) => quotationId === quotation._id)) startPdf(c, quotation);
}

function startPdf(c: Call, quotation: SeededQuotation, body: { currency?: string; template?: string } = {}): PdfJob {
  const jobs = jobsIn(c);
  // The default covers only a missing base currency; the ?? below covers one that is null. Asking
  // for the customer's currency where none is set falls back to the base.
  const { baseCurrency = 'INR', customerCurrency } = { ...quotation.currency };
  // The number in the key counts the jobs of all quotations: with four on the list the next key
  // ends in -5. The lines are written down now, so later changes to the quotation don't reach this
  // file.
  const job = {
    quotationId: quotation._id,
    cacheKey: `${quotation._id}-${jobs.length + 1}`,
    startedAt: nowOf(c),
    displayCurrency: (body.currency === 'customer' && customerCurrency) || (baseCurrency ?? 'INR'),
    template: body.template ?? 'classic',
    lines: linesOf(quotation),
  };
  // Put at the front, because the latest file is read as the first of the list.
  jobs.unshift(job);
  return job;
}

/**
 * The path begins with a slash, so only the origin of the current request is kept and the link
 * leads to the offers route for files.
 */
const addressOf = (c: Call, { cacheKey }: PdfJob) => new URL(`/offers/pdf/${cacheKey}`, c.req.url).href;

const statusOf = (c: Call, job: PdfJob) =>
  isDrawn(c, job)
    ? { status: 'ready', url: addressOf(c, job), cacheKey: job.cacheKey }
    : { status: 'processing', cacheKey: job.cacheKey };

/**
 * The number and the title must stay the first two lines: the customer's page cuts them off with
 * slice(2), as it shows the title as its heading.
 */
const linesOf = (quotation: SeededQuotation) => [
  `${quotation.metadata.quotationNumber}`,
  quotationTitle(quotation),
  `For ${quotation.metadata.leadTraveller?.name ?? 'you'}`,
  ...(quotation.packageOptions ?? []).map(
    (option, index) =>
      `${packageName(option, index)}: ${quotation.currency?.baseCurrency} ${packageTotal(option) ?? '-'}`,
  ),
];

/** A quotation's PDFs. Their states stand at the top of the answer. */
export const quotationFiles: Area = (app) => {
  // Checks the right to read, then keeps the list's order, so the first job is this quotation's
  // latest.
  const own = (c: Call) => {
    const { _id } = quotationOf(c);
    return jobsIn(c).filter(({ quotationId }) => quotationId === _id);
  };

  app.get(`${ONE_QUOTATION}/pdfs`, (c) => {
    // Files still being drawn are left out of this list. The size comes from making the PDF once
    // more.
    const files = own(c)
      .filter((job) => isDrawn(c, job))
      .map((job): GeneratedPdf => {
        const { cacheKey, startedAt: generatedAt, displayCurrency } = job;
        const size = smallPdf(job.lines).length;
        return { cacheKey, url: addressOf(c, job), viewUrl: addressOf(c, job), generatedAt, size, displayCurrency };
      });
    return answer(c, files);
  });

  app.get(`${ONE_QUOTATION}/pdf/cached`, (c) => {
    // The latest job counts even while it is being drawn, so an older finished file isn't offered
    // in its place.
    const [latest] = own(c);
    return c.json(latest ? statusOf(c, latest) : { status: 'not_generated' });
  });

  app.post(`${ONE_QUOTATION}/pdf`, async (c) => {
    const quotation = quotationOf(c, PERMISSIONS.QUOTATION_SEND);
    // The answer is 202 because the job has only just begun; the client asks again with the
    // cacheKey it gets here.
    return c.json(statusOf(c, startPdf(c, quotation, await c.req.json())), 202);
  });

  app.get(`${ONE_QUOTATION}/pdf-status/:key`, (c) => {
    // The search runs over this quotation's jobs alone, so a key of another quotation gives
    // not_found.
    const job = own(c).find(({ cacheKey }) => cacheKey === c.req.param('key'));
    return c.json(job ? statusOf(c, job) : { status: 'not_found', error: 'This PDF is no longer being made.' });
  });
};

/**
 * Hono's html tag escapes the values put into it, so a title with angle brackets shows as text.
 */
const page = (title: string, text: string) => html`<!doctype html>
<meta name="viewport" content="width=device-width"><title>${title}</title>
<body style="font: 18px sans-serif; margin: 2em"><h1>${title}</h1><p>${text}</p></body>`;

/** What a customer opens, without an account: the page behind a link, and the files. */
export const offers = new Hono<Env>()
  .get('/pdf/:key', (c) => {
    const job = jobsIn(c).find(({ cacheKey }) => cacheKey === c.req.param('key'));
    // A file that is still being drawn answers like an unknown key.
    if (!job || !isDrawn(c, job)) return c.body(null, 404);
    return c.body(smallPdf(job.lines), 200, { 'content-type': 'application/pdf' });
  })
  .get('/:token', (c) => {
    const quotation = recordsOf(c.get('world'), seedQuotations).find(
      ({ shareLink }) => shareLink?.token === c.req.param('token') && !shareLink.revoked,
    );
    if (!quotation) return c.html(page('Nothing here', 'This link no longer works.'), 404);
    // The mere presence of the parameter makes a preview, even without a value. A preview shows
    // drafts and leaves the view counts alone.
    const isPreview = c.req.query('preview') !== undefined;
    // Returning here keeps a visit to an unfinished offer out of the count.
    if (quotation.status === 'draft' && !isPreview) return c.html(page('Almost there', 'This offer isn’t ready yet.'));
    if (!isPreview) {
      // The first view sets viewCount to 1 and both times to now; a later one raises the count and
      // moves only lastViewedAt.
      const { viewCount, firstViewedAt, ...link } = { ...quotation.shareLink };
      const now = nowOf(c);
      quotation.shareLink = {
        ...link,
        viewCount: (viewCount ?? 0) + 1,
        firstViewedAt: firstViewedAt ?? now,
        lastViewedAt: now,
      };
    }
    return c.html(page(quotationTitle(quotation), linesOf(quotation).slice(2).join(' · ')));
  });
