import { MobileConfig } from 'site/config/MobileConfig';

/** The words that keep a marked element in a template, as the switches stand now. */
export function featureWords(): string[] {
  const words: [on: boolean, word: string][] = [
    [MobileConfig.enablePlayslip, 'digitalPlayslip'],
    [MobileConfig.allowShoppingCart, 'shoppingCart'],
    [MobileConfig.allowWagering, 'wagering'],
    [MobileConfig.allowTriggers, 'triggers'],
    [MobileConfig.allowSecondChance, 'secondChance'],
    [MobileConfig.allowEInstants, 'einstants'],
    [MobileConfig.allowGroupPlay, 'groupPlay'],
  ];
  return [modeWord(), ...words.filter(([on]) => on).map(([, word]) => word)];
}

function modeWord() {
  if (MobileConfig.convenience) return 'convenience';
  return MobileConfig.venuo ? 'venuo' : 'default';
}
