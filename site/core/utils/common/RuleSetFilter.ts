/*
 * Picks the first rule whose platform, version and model conditions all hold for the running
 * device. A condition that a rule leaves out holds, and so does a version or model condition when
 * the device doesn't tell that detail. Order therefore matters: a general rule placed before a
 * special one hides it.
 */
import type { Collection } from 'site/core/framework';
import { phonePlugin } from 'site/core/utils/plugins/phone';
import type { Device } from 'site/core/utils/plugins/types/device';
import { _compareVersion, isAndroidPlatform, isMobilePlatform } from './platform';

export interface DeviceRule {
  /**
   * Compared with `window.platform` without regard to case.
   */
  platform?: string;
  /** "*", or an operator with a version: ">=8.0". */
  version?: string;
  /**
   * Found anywhere in the model name, in either case, unless the pattern has anchors.
   */
  modelRegex?: string;
}

/**
 * Version 0 fails a rule such as ">=8.0"; without a model, model patterns are passed over.
 */
const DESKTOP: Device = { platform: 'desktop', version: '0' };

const OPERATORS: Record<string, (comparison: number) => boolean> = {
  '>=': (comparison) => comparison >= 0,
  '<=': (comparison) => comparison <= 0,
  '=': (comparison) => comparison === 0,
  '>': (comparison) => comparison > 0,
  '<': (comparison) => comparison < 0,
};

/** Finds the first rule that speaks of this phone. */
export class RuleSetFilter<Rule extends DeviceRule> {
  private readonly rules: Rule[];

  constructor({ rules }: { rules: Rule[] | Collection }) {
    this.rules = Array.isArray(rules) ? rules : (rules.toJSON() as Rule[]);
  }

  filter(): Rule | undefined {
    // On a phone without the plug-in this stays undefined, and then only the platform decides.
    const device = phonePlugin('device') ?? (isMobilePlatform() ? undefined : DESKTOP);
    return this.rules.find(
      ({ platform, version, modelRegex }) =>
        (!platform || platform.toUpperCase() === window.platform.toUpperCase()) &&
        (!version || !device || matchesVersion(device.version, version)) &&
        (!modelRegex || !device?.model || new RegExp(modelRegex, 'i').test(device.model)),
    );
  }
}

function matchesVersion(version: string, rule: string) {
  if (rule === '*') return true;
  // A rule that doesn't fit the pattern leaves the operator empty, which no entry of `OPERATORS`
  // has, so it never matches.
  const [, operator = '', wanted = ''] = /^([*<>=]+)\s*([\d.]+)$/.exec(rule.trim()) ?? [];
  // Android may give the letter "O" as its version, which can't be compared as a number; as 8.0 it
  // meets ">=8.0" but not ">8.0".
  const known = isAndroidPlatform() && version.toUpperCase() === 'O' ? '8.0' : version;
  const comparison = _compareVersion(known, wanted);
  return comparison !== undefined && (OPERATORS[operator]?.(comparison) ?? false);
}
