import { COUNTRY_LIST } from './country-list';

describe('COUNTRY_LIST', () => {
  const keys = (language: 'en' | 'de') => COUNTRY_LIST[language].map(({ key }) => key);

  it('names the same countries with the same flags in both languages', () => {
    const flags = (language: 'en' | 'de') =>
      COUNTRY_LIST[language].map(({ key, imageUrl }) => `${key} ${imageUrl}`).sort();
    expect(keys('en')).toHaveLength(249);
    expect(flags('de')).toEqual(flags('en'));
  });

  it('sorts each language by its own names, accents aside', () => {
    expect(keys('en').slice(0, 3)).toEqual(['AF', 'AX', 'AL']);
    expect(keys('de').slice(0, 4)).toEqual(['AF', 'EG', 'AX', 'AL']);
    const german = keys('de');
    expect(german.slice(german.indexOf('OM'), german.indexOf('OM') + 3)).toEqual(['OM', 'AT', 'PK']);
  });

  it.each([
    ['BA', 'Bosnia & Herzegovina', 'bosnia_and_herzegovina'],
    ['CG', 'Congo - Brazzaville', 'congo_brazzaville'],
    ['CI', 'Côte d’Ivoire', 'ivory_coast'],
    ['GW', 'Guinea-Bissau', 'guinea-bissau'],
    ['MM', 'Myanmar (Burma)', 'myanmar'],
    ['SH', 'St. Helena', 'saint_helena'],
    ['ST', 'São Tomé & Príncipe', 'sao_tome_and_principe'],
    ['TR', 'Turkey', 'turkey'],
  ])('finds the flag of %s', (key, value, file) => {
    const country = COUNTRY_LIST.en.find(entry => entry.key === key);
    expect(country?.value).toBe(value);
    expect(country?.imageUrl).toMatch(new RegExp(`/images/countries/${file}\\.svg$`));
  });
});
