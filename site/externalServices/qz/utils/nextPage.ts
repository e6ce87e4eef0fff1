import { MobileConfig } from 'site/config/MobileConfig';

/** The address of a list's next page: services name it in full, or by a path that starts at their host. */
export const nextPageAddress = (page: string, host = MobileConfig.serviceHostExact) => new URL(page, `${host}/`).href;
