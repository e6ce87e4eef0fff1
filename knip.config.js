/** Nothing in the app calls these yet. They belong to what it has to offer, and stay. */
const KEPT = {
  'site/core/utils/common/CommonUtils.ts': 'all small operations under one name',
  'site/core/utils/KVCommonUtils.ts': "the draws' dates, and fields that group their digits",
  'site/core/views/BaseFloatingPopupView.ts': 'the support chat, for which there is no service yet',
  'site/packages/venuo/anonymousVouchers/views/AnonymousLowBalanceUpgradeUserPopupView.ts':
    'the offer of a payment page to players who came with a voucher',
  'site/game/{lotto,zenthar,eurojackpot,euromillions}/config.ts': 'games of lotteries that sell them',
};

/** Scripts that are built one by one and found by their address. */
const SCRIPTS = [
  'site/game/einstants/libs/{Harnwick,Harnwick2,pruvel}.ts',
  'standin/{cashier/page,game/main,game/onPremise,map/main,map/position,phone/main,phone/controls}.ts',
  // The games call its functions as globals.
  'site/game/einstants/frame/launch.ts',
];

/** What a page or a style sheet names, as imports. */
const importsIn = (text) =>
  [...text.matchAll(/(?:<script [^>]*src=|<link [^>]*href=|@import |url\()"((?:[.@]|\/site\/)[^"]+)"/g)]
    .map(([, path]) => `import '${path?.replace(/^\/site\//, 'site/')}';`)
    .join('\n');

export default {
  entry: ['*.html', '{site,standin}/**/!(*Tmpl).html', 'build/*.mjs', ...SCRIPTS, ...Object.keys(KEPT)],
  project: ['{site,plugins,standin,tests,build}/**/*.{ts,mjs,html,css}'],
  compilers: { html: importsIn, css: importsIn },
  ignoreBinaries: ['apt-get'],
  exclude: ['duplicates'],
};
