import type { Customer } from '@/records/customers/Customer';

export type CustomerRow = {
  /** First and last name; the whole name of a business. */
  name: [first: string, last: string] | string;
  place: [city: string, state: string, country?: string];
  mobile: string;
  tier?: 'vip' | 'repeat' | 'occasional';
  /** Of a business: whom to ask for, the kind of business and what it may owe. */
  contact?: [name: string, mobile: string];
  business?: string;
  creditLimit?: number;
  documents?: [type: string, number: string, expiresIn?: number, startsIn?: number][];
  /** What else is known of the person or the company. */
  details?: Customer['customerDetails'];
  more?: Pick<Customer, 'agentNotes' | 'defaultCurrency' | 'isDeleted' | 'preferredCommunication' | 'tags'>;
};

type Name = CustomerRow['name'];
const row = (
  name: Name,
  place: CustomerRow['place'],
  mobile: string,
  more: Omit<CustomerRow, 'name' | 'place' | 'mobile'> = {},
): CustomerRow => ({ name, place, mobile, ...more });

/** The customers from CUS-0001 on; `seedCustomers` makes whole records of them. */
export const CUSTOMER_ROWS: readonly CustomerRow[] = [
  row(['Karan', 'Malhotra'], ['New Delhi', 'Delhi'], '+91 98110 23456', {
    documents: [['Passport', 'P4521887', 400]],
  }),
  row(['Sunita', 'Deshpande'], ['Pune', 'Maharashtra'], '+91 98220 45671', { tier: 'repeat' }),
  row('Sahyadri Software', ['Pune', 'Maharashtra'], '+91 20 6712 3400', {
    contact: ['Nikhil Joshi', '+91 99220 11870'],
    business: 'corporate',
    creditLimit: 500_000,
    documents: [['GST', '27AAFCS1234K1Z5']],
  }),
  row(['Ananya', 'Rao'], ['Bengaluru', 'Karnataka'], '+91 98450 67120', {
    tier: 'vip',
    documents: [
      ['Passport', 'N7340112', 21],
      ['Visa', 'IDN-889120', 60],
    ],
    details: {
      dateOfBirth: '1988-04-16T18:30:00.000Z',
      anniversary: '2015-11-27T18:30:00.000Z',
      nationality: 'Indian',
      emergencyContact: { name: 'Vikram Rao', relationship: 'Spouse', mobile: '+91 98450 11873' },
      travelPreferences: {
        travelStyles: ['luxury', 'honeymoon'],
        mealPreference: 'vegetarian',
        seatPreference: 'window',
        preferredHotelCategory: '5_star',
        specialRequirements: 'A quiet room away from the lift. Allergic to peanuts.',
      },
    },
    more: {
      agentNotes: 'Prefers to be called after six. Anniversary trip every year.',
      tags: ['Anniversary', 'Beach'],
    },
  }),
  row(['Imran', 'Qureshi'], ['Hyderabad', 'Telangana'], '+91 90000 34512', {
    documents: [['Passport', 'K2290876', -14]],
  }),
  row(['Neha', 'Kulkarni'], ['Nagpur', 'Maharashtra'], '+91 97640 55231', { tier: 'repeat' }),
  row('Coral Coast Travels', ['Chennai', 'Tamil Nadu'], '+91 44 4290 8800', {
    contact: ['Revathi Subramanian', '+91 98400 77120'],
    business: 'travel_agency',
    creditLimit: 250_000,
    documents: [
      ['GST', '33AABCC4567M1ZV'],
      ['Trade License', 'TN-TL-22871', 9],
    ],
  }),
  row(['Joseph', 'Fernandes'], ['Panaji', 'Goa'], '+91 98221 90045', { tier: 'occasional' }),
  row(['Lakshmi Venkataraghavan', 'Subramaniam Iyer'], ['Thiruvananthapuram', 'Kerala'], '+91 94470 81236', {
    tier: 'repeat',
    more: { preferredCommunication: 'phone' },
  }),
  row(['Rahul', 'Bhatia'], ['Gurugram', 'Haryana'], '+91 98102 66781', {
    documents: [
      ['Passport', 'M9012345', 1200],
      ['Visa', 'SCH-4410982', 130, 40],
    ],
    details: { dateOfBirth: '1979-09-02T18:30:00.000Z', travelPreferences: { travelStyles: ['family'] } },
  }),
  row('Zenith Events', ['Mumbai', 'Maharashtra'], '+91 22 4971 0200', {
    contact: ['Farah Merchant', '+91 98330 40917'],
    business: 'mice',
    creditLimit: 200_000,
    details: { paymentTerms: 'custom', customPaymentTerms: 'Half on confirmation, the rest a week after the event' },
    tier: 'vip',
  }),
  row(['Pooja', 'Agarwal'], ['Jaipur', 'Rajasthan'], '+91 94140 23098'),
  row(['Tenzin', ''], ['Gangtok', 'Sikkim'], '+91 97330 10234', { tier: 'occasional' }),
  row(['Amit', 'Saxena'], ['Lucknow', 'Uttar Pradesh'], '+91 94150 78123'),
  row(['Grace', 'Thomas'], ['Kochi', 'Kerala'], '+91 94471 20987', { more: { preferredCommunication: 'email' } }),
  row('Al Noor Holidays', ['Dubai', '', 'United Arab Emirates'], '+971 4 355 7810', {
    contact: ['Yusuf Al Marri', '+971 50 772 1140'],
    business: 'tour_operator',
    creditLimit: 40_000,
    documents: [['TRN', '100334887200003']],
    more: { defaultCurrency: 'AED' },
  }),
  row(['Manoj', 'Pillai'], ['Kollam', 'Kerala'], '+91 94460 55671', { tier: 'repeat' }),
  row(['Ritu', 'Chaudhary'], ['Chandigarh', 'Punjab'], '+91 98140 33218'),
  row(['Emily', 'Carter'], ['Leeds', '', 'United Kingdom'], '+44 7700 900312', {
    documents: [['Passport', '533901224', 95]],
    more: { defaultCurrency: 'GBP' },
  }),
  row(['Vivek', 'Menon'], ['Coimbatore', 'Tamil Nadu'], '+91 98430 61209', { tier: 'vip' }),
  row('Deccan Pharma', ['Hyderabad', 'Telangana'], '+91 40 6630 1900', {
    contact: ['Srinivas Rao', '+91 98490 22817'],
    business: 'corporate',
    creditLimit: 300_000,
  }),
  row(['Harpreet', 'Gill'], ['Amritsar', 'Punjab'], '98150 44120'),
  row(['Shalini', 'Mukherjee'], ['Kolkata', 'West Bengal'], '+91 98310 27763', { tier: 'repeat' }),
  row(['Arvind', 'Patel'], ['Ahmedabad', 'Gujarat'], '+91 98250 90814'),
  row('Wanderlust Weekends', ['Bengaluru', 'Karnataka'], '+91 80 4112 7650', {
    contact: ['Ishita Sen', '+91 98860 15543'],
    business: 'ota',
    creditLimit: 100_000,
    tier: 'occasional',
  }),
  row(['Deepa', 'Krishnan'], ['Madurai', 'Tamil Nadu'], '+91 94430 18826'),
  row(['Zoya', 'Ansari'], ['Bhopal', 'Madhya Pradesh'], '+91 98260 71145'),
  row('Northern Lights School', ['Dehradun', 'Uttarakhand'], '+91 135 271 4400', {
    contact: ['Principal Anita Rawat', '+91 94120 66230'],
    business: 'other',
  }),
  row(['Prakash', 'Shetty'], ['Mangaluru', 'Karnataka'], '+91 98440 50012', { more: { isDeleted: true } }),
  row(['Olivia', 'Dsouza'], ['Mumbai', 'Maharashtra'], '+91 98200 88431', { more: { isDeleted: true } }),
  // Enquirers who became customers with their first quotation.
  row(['Devika', 'Nambiar'], ['Thrissur', 'Kerala'], '+91 94475 30218'),
  row(['Suresh', 'Goyal'], ['Indore', 'Madhya Pradesh'], '+91 98270 41653'),
  row(['Hannah', 'Mathew'], ['Kottayam', 'Kerala'], '+91 94953 77402'),
  row(['Farhan', 'Siddiqui'], ['Lucknow', 'Uttar Pradesh'], '+91 98390 52874'),
  row(['Meghna', 'Basu'], ['Kolkata', 'West Bengal'], '+91 98305 19646'),
  row(['Ranjit', 'Dhillon'], ['Jalandhar', 'Punjab'], '+91 98720 63091'),
  row(['Chitra', 'Hegde'], ['Udupi', 'Karnataka'], '+91 99010 28537'),
];
