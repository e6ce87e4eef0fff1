import { MobileConfig } from 'site/config/MobileConfig';
import { URLUtils } from 'site/core/utils/common/URLUtils';
import { A3Session } from 'site/externalServices/qz/services/a3/A3Session';

/** The address of a page of the outside service, with what makes the player known there. */
export function servicePage(path: string, query: Record<string, string | number | boolean>) {
  const parameters = [URLUtils.objToQuery(query), A3Session.getWebViewAuthParam()];
  return `${MobileConfig.a3ServiceHost}${path}?${parameters.filter(Boolean).join('&')}`;
}
