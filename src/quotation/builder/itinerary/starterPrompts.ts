export const REGIONS = [
  { id: 'india', label: 'India' },
  { id: 'world', label: 'International' },
] as const;

export type RegionId = (typeof REGIONS)[number]['id'];

export type StarterPrompt = { id: string; region: RegionId; label: string; prompt: string };

const inRegion = (region: RegionId, rows: [id: string, label: string, prompt: string][]): StarterPrompt[] =>
  rows.map(([id, label, prompt]) => ({ id, region, label, prompt }));

/** A trip's region is told by the places that these name, so each is spelt as agents type it. */
const STARTER_PROMPTS: readonly StarterPrompt[] = [
  ...inRegion('india', [
    [
      'golden-triangle',
      'Golden Triangle',
      'Delhi, Agra and Jaipur for first-time visitors. Monuments in the cool early hours, light afternoons, a night in a heritage haveli and one free afternoon for the bazaars. No day with more than four hours of driving.',
    ],
    [
      'kerala',
      'Kerala backwaters',
      'Munnar, Thekkady and Alleppey at a relaxed pace, with plenty of food. Tea country first, then a spice plantation walk and a sunset cruise, ending on a houseboat. Leave one day with nothing planned.',
    ],
    [
      'rajasthan',
      'Rajasthan heritage',
      'Udaipur, Jodhpur and Jaisalmer for a couple celebrating their anniversary. Palace stays, a lakeside dinner, the blue city from a rooftop and a night at a desert camp. No early starts on any day.',
    ],
    [
      'goa',
      'Goa',
      'North Goa for a group of friends. Slow beach mornings, a river cruise at sunset, and one day inland for the churches of Old Goa and a spice plantation lunch. Leave the evenings open.',
    ],
    [
      'himachal',
      'Shimla & Manali',
      'Shimla and Manali for a family with two children under ten. The toy train, a morning at a snow point and the ropeway at Solang. Keep the drives short and give them one easy day.',
    ],
    [
      'ladakh',
      'Ladakh',
      'Leh, Nubra and Pangong, with two gentle days of acclimatisation in Leh and its monasteries before any high pass. A camel ride in the dunes, a night by the lake and photo stops at golden hour.',
    ],
    [
      'andaman',
      'Andaman',
      'Port Blair, Havelock and Neil for a honeymoon. Sunset on Radhanagar, a snorkelling morning at Elephant Beach, a glass-bottom boat and unhurried afternoons. Put the ferries in the middle of the day.',
    ],
  ]),
  ...inRegion('world', [
    [
      'dubai',
      'Dubai',
      'Dubai for a family. The Burj Khalifa and the fountains, the Dubai Frame, a desert safari with a barbecue dinner and a whole day at the waterparks. Vegetarian meals throughout, and no 6am pickups.',
    ],
    [
      'thailand',
      'Bangkok & Phuket',
      'Bangkok and then Phuket for a group of friends. The Grand Palace, a floating market early in the morning, island hopping to Phi Phi and Phang Nga, and plenty of beach time. Leave the nights free.',
    ],
    [
      'bali',
      'Bali',
      'A honeymoon in Bali: Ubud for the rice terraces, a waterfall and a swing, then Seminyak for the beach. Include a candlelit dinner and one sunrise, and plan nothing else before nine.',
    ],
    [
      'sin-mal',
      'Singapore & Malaysia',
      'Singapore and then Kuala Lumpur for a family with teenagers. Sentosa with Universal Studios, Gardens by the Bay, the Petronas Towers and a day up at Genting. Short transfers only, all the way through.',
    ],
    [
      'europe',
      'Paris & Switzerland',
      'Paris for the Eiffel Tower, a cruise on the Seine and a day at Disneyland, then Switzerland for Interlaken, Jungfraujoch and Mount Titlis. Indian dinners wherever possible, and keep the travel days short.',
    ],
    [
      'maldives',
      'Maldives',
      'An anniversary in the Maldives, at one resort in an overwater villa. A sandbank picnic, a dolphin cruise at sunset and an afternoon at the spa. Nothing before ten, and no island hopping.',
    ],
    [
      'vietnam',
      'Vietnam',
      'Hanoi, Halong Bay and Ho Chi Minh City for first-time visitors who want the highlights without a coach tour. An overnight cruise, the tunnels at Cu Chi and a street-food evening on foot.',
    ],
  ]),
];

export const promptsForRegion = (region: string): StarterPrompt[] =>
  STARTER_PROMPTS.filter((starter) => starter.region === region);

function hasWord(text: string, word: string): boolean {
  for (let at = text.indexOf(word); at >= 0; at = text.indexOf(word, at + 1)) {
    if (!/[a-z]/.test(text.charAt(at - 1) + text.charAt(at + word.length))) return true;
  }
  return false;
}

export function regionForDestinations(destinations: readonly string[] | null): RegionId {
  const places = (destinations ?? []).map((place) => place.trim().toLowerCase()).filter((place) => place.length >= 3);
  const named = STARTER_PROMPTS.find(({ label, prompt }) =>
    places.some((place) => hasWord(`${label} ${prompt}`.toLowerCase(), place)),
  );
  return named?.region ?? 'india';
}
