import { getInitial } from './initial';

it.each([
  [' ada', 'A'],
  ['e\u0301mile', 'E\u0301'],
  ['🦊 fund', '🦊'],
  ['🇩🇪 Depot', '🇩🇪'],
  ['👩🏽‍🚀👨‍👩‍👧 Family', '👩🏽‍🚀'],
  ['❤️ Savings', '❤️'],
  [' ', ''],
])('stands for "%s" as "%s"', (name, initial) => expect(getInitial(name)).toBe(initial));
