import { flashGlobals } from "../flash/component";

export function getCookie(name: string): string | undefined {
  const cookies = document.cookie.split(";").map((cookie) => cookie.split(/=(.*)/));
  const value = cookies.find(([key]) => key?.trim() === name)?.[1];
  return value && unescape(value);
}

function setCookie(name: string, value: string | number | boolean): void {
  // biome-ignore lint/suspicious/noDocumentCookie: the newer store needs a secure page.
  document.cookie = `${name}=${encodeURIComponent(value)}; path=/`;
}

/** What this browser can play. */
export function testDevice() {
  const android = /Android\s+(\d+)/.exec(navigator.userAgent)?.[1];
  const answer = document.createElement("video").canPlayType('video/mp4; codecs="avc1.42E01E, mp4a.40.2"');
  return {
    android,
    html5: answer === "probably" || !!android,
    flash: (flashGlobals.FlashHost?.version ?? 0) > 8,
  };
}

/** The portal reads them to choose the markup of its players. */
export function setPlatformCookies(): void {
  const { android, html5, flash } = testDevice();
  if (android) setCookie("android_version", android);
  setCookie("html5", html5);
  setCookie("flash", Number(flash));
}
