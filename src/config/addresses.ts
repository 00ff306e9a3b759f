import { platform } from "../native";
import { settings } from "./settings";

/** The portal's API; its paths begin with "/api/". */
export const OBJECT_SERVER_DOMAIN = platform.getApiDomain();
/** The portal's web pages. */
export const PORTAL_SERVER_DOMAIN = platform.getPortalDomain();
export const STATIC_SERVER = platform.getStaticServerURL();
/** The host of the videos, without a scheme. */
export const OBJECT_VIDEOS_DOMAIN = platform.getVideosDomain();

export const SERVER_DOMAIN_OBJECT = {
  domain_url: PORTAL_SERVER_DOMAIN,
  domain_url_without_protocol: PORTAL_SERVER_DOMAIN.replace(/^.*?:\/\//, ""),
};

/** The site that sells and takes payments. */
export function SERVER_DOMAIN(): string {
  return settings.USE_PORTAL_SERVER_DOMAIN ? PORTAL_SERVER_DOMAIN : OBJECT_SERVER_DOMAIN;
}
