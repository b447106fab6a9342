/*
 * Lists the saved packages, suggests some for a trip and hands out the document of one. The three
 * routes read the packages through one function, which checks the permission and sorts by use;
 * filters and descriptions then work on that list. Suggestions are ranked by how many reasons
 * speak for a package, and the place is the reason without which the others don't count.
 */
import { PERMISSIONS } from '@/core/roles/roles';
import type { SavedPackage } from '@/quotation/builder/packages/SavedPackage';

import { answer, answerPage, found, need } from '../answers';
import { matches } from '../search';
import { type Area, type Call, recordsOf } from '../World';
import { type SeededPackage, seedSavedPackages } from './savedPackageSeeds';

/** The most used first. */
function packagesOf(c: Call): SeededPackage[] {
  need(c, PERMISSIONS.QUOTATION_READ);
  // Copied first, because `sort` works in place and would reorder the world's own records.
  return [...recordsOf(c.get('world'), seedSavedPackages)].sort((a, b) => b.usageCount - a.usageCount);
}

const placesOf = ({ document, regions }: SeededPackage) => [...(document.tripDetails?.destinations ?? []), ...regions];

const described = ({ _id, name, document: { tripDetails, packageOptions } }: SeededPackage): SavedPackage => ({
  _id,
  name,
  destinations: tripDetails?.destinations ?? [],
  duration: { nights: Number(tripDetails?.numberOfNights) },
  packageOptions: (packageOptions ?? []).map(({ optionId, optionName }) => ({ optionId, optionName })),
});

/** Nothing fits that goes elsewhere. */
function whyItFits(c: Call, saved: SeededPackage): string[] {
  const { destinations = '', nights, adults, children, month } = c.req.query();
  const covered = destinations.split(',').filter((place) => place.trim() && matches(place, placesOf(saved)));
  if (covered.length === 0) return [];
  const { party, months, document } = saved;
  // With no number of adults in the query the comparisons are with NaN and fail, so the party is
  // no reason. Three adults suit limits of 2 to 4 but not 2 to 2.
  const suitsParty =
    party &&
    Number(adults) >= (party.minAdults ?? 1) &&
    Number(adults) <= (party.maxAdults ?? Number.POSITIVE_INFINITY) &&
    !(children && party.childrenAllowed === false);
  // Checks that fail leave false or undefined behind, which the filter drops.
  return [
    `Covers ${covered.join(', ')}`,
    Number(nights) === document.tripDetails?.numberOfNights && 'Same length',
    suitsParty && 'Suits the party',
    months?.includes(Number(month)) && 'In season',
  ].filter((reason) => typeof reason === 'string');
}

/** The packages that the agency has saved for new quotations to start from. */
export const savedPackages: Area = (app) => {
  app.get('/quotation-templates', (c) => {
    const { status, search } = c.req.query();
    const listed = packagesOf(c).filter(
      (saved) => !(status === 'active' && saved.archived) && matches(search, [saved.name, ...placesOf(saved)]),
    );
    return answerPage(c, listed.map(described));
  });

  app.get('/quotation-templates/suggest', (c) => {
    // `sort` is stable, so packages with equally many reasons stay in order of use.
    const suggestions = packagesOf(c)
      .filter(({ archived }) => !archived)
      .map((saved) => ({ ...described(saved), templateId: saved._id, whyItFits: whyItFits(c, saved) }))
      .filter((one) => one.whyItFits.length > 0)
      .sort((a, b) => b.whyItFits.length - a.whyItFits.length);
    return answer(c, { suggestions });
  });

  app.get('/quotation-templates/:id/for-quotation', (c) => {
    const saved = packagesOf(c).find(({ _id }) => _id === c.req.param('id'));
    return answer(c, found(saved, 'Package').document);
  });
};
