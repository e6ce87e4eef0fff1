/*
 * Turns a route into the page name that is reported. The configured replacements come first, then
 * one-time codes, the query and parts that look personal go, and only what is left gets labelled.
 * Off a mobile platform the cleaned path stays as it is behind the app's name; on one, the part
 * after '#' becomes labels joined by ' > '.
 */
import type { UrlReplacement } from 'site/config/analytics';
import { MobileConfig } from 'site/config/MobileConfig';
import { isMobilePlatform } from 'site/core/utils/common/platform';
import { asWord } from 'site/core/utils/common/words';
import { texts } from 'site/nls/firstTexts';

/** On these pages numbers are those of draws and games, which everybody shares. */
const PUBLIC = /^#?(game|hotAndCold)\//i;
const ONE_TIME = /(resetPassword\/(newPassword|question)\/).+/i;

/** What a page is called in reports, without anything that tells who the player is. */
export function pageNameOf(route: string): string {
  const known = hidePlayer(route);
  if (!isMobilePlatform()) return `/${MobileConfig.appName}Desktop/${known}`;
  const parts = known.slice(known.indexOf('#') + 1).split('/');
  return parts[0] ? parts.map(labelOf).join(' > ') : 'Home';
}

const capitalizeEachWord = (text: string) => text.replace(/\w\S*/g, asWord);

function labelOf(part: string) {
  const labels: Record<string, string> = texts.GAanalytics;
  return Object.hasOwn(labels, part) ? labels[part] : capitalizeEachWord(part);
}

function hidePlayer(route: string) {
  // The code is replaced before the split, so one that holds a slash or a question mark leaves
  // nothing behind.
  const [path = ''] = replaceConfigured(route).replace(ONE_TIME, '$1secret').split('?');
  const isPublic = PUBLIC.test(path);
  return path
    .split('/')
    .map((part) => {
      if (/@|%40/.test(part)) return 'email';
      const isNumber = /^\d+$/.test(part);
      // Three digits anywhere make a mixed part an 'id' even on public pages: 'a1b2c3' goes,
      // 'keno4' stays, and '123' stays only where PUBLIC matches.
      return (isNumber && !isPublic) || (!isNumber && /(\d.*){3}/.test(part)) ? 'id' : part;
    })
    .join('/');
}

/** The first pattern that changes something decides. */
function replaceConfigured(route: string) {
  for (const pattern of Object.values(MobileConfig.analytics.urlReplacementPatterns)) {
    const changed = route.replace(regexOf(pattern), pattern.replacement);
    if (changed && changed !== route) return changed;
  }
  return route;
}

function regexOf(pattern: UrlReplacement) {
  pattern.cachedRegex ??= new RegExp(pattern.regex, 'i');
  return pattern.cachedRegex;
}
