/*
 * Gives the markup for the standings of keno's campaign, shown with a banner from the content
 * service. One request brings the campaign, its dates and the entries; readMore turns them into
 * texts and columns for the template, through the helpers below. What is missing, such as a date
 * or a score, becomes an empty text.
 */
import { MobileConfig } from 'site/config/MobileConfig';
import { type DateValue, formatDate, getDateObject } from 'site/core/utils/common/dates';
import { formatNumber } from 'site/core/utils/common/money';
import type { Standing } from 'site/externalServices/qz/services/v1/StatisticsServiceManager';
import { services } from 'site/externalServices/qz/utils/ExternalServiceManagerFactory';
import { GameNewsView } from 'site/game/common/views/GameNewsView';
import { keno } from '../config';
import KenoLeaderBoardTmpl from '../templates/KenoLeaderBoardTmpl.html';

const DAY = 'MM/DD';
const DAY_AND_TIME = 'MM/DD - hh:mma';

/** Below the banner: which shops or teams lead the game's campaign. */
export class KenoLeaderBoardView extends GameNewsView {
  override get viewName() {
    return 'kenoLeaderBoard';
  }

  override get game() {
    return keno;
  }

  override get bannerDocument() {
    return MobileConfig.cms.endPoints.blinkwinBannerData;
  }

  override async readMore() {
    const { model } = await services.getLeaderBoardData({ game: keno.apiName?.toLowerCase() ?? '' });
    const { retailers, campaignId, campaignStartTime, campaignEndTime, calculateTime } = model.attributes;
    // An empty list is valid and means that nobody has scored yet; a missing one counts as a
    // failed read, even when there is no campaign.
    if (!retailers) throw new Error('The standings could not be read');
    if (!campaignId) return '';
    return KenoLeaderBoardTmpl({
      campaignId,
      period: [dateOf(campaignStartTime, DAY), dateOf(campaignEndTime, DAY)].filter(Boolean).join(' - '),
      calculatedAt: dateOf(calculateTime, DAY_AND_TIME),
      columns: columnsOf(retailers[0]),
      standings: retailers.map((standing) => ({ ...standing, scoreFormatted: pointsOf(standing) })),
    });
  }
}

/** The first entry tells for all of them who competes. */
function columnsOf(first: Standing | undefined): [field: keyof Standing, heading: string][] {
  // A team in the first entry gives a single column, even if later entries have a name and a city.
  // An empty list gets no columns here.
  if (first?.team) return [['team', 'Team Name']];
  if (!first?.name) return [];
  return [
    ['name', 'Location Name'],
    ['city', 'City'],
  ];
}

/**
 * The empty text lets the caller filter out a missing date, so a campaign without an end shows
 * "03/21" and no dash after it.
 */
const dateOf = (time: DateValue, pattern: string) => (getDateObject(time) ? formatDate(time, pattern) : '');

function pointsOf({ score }: Standing) {
  // Parsing as an integer drops the fraction, so "1500.9" becomes 1,500. A score such as "none"
  // isn't a number and is left blank.
  const points = Number.parseInt(String(score), 10);
  return Number.isNaN(points) ? '' : formatNumber(points);
}
