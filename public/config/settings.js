// The settings of this deployment, which each build takes along. A key given here replaces the app's own value:
//   window.SETTINGS = { SSO_DOMAIN: "https://shop.example.com", OFFLINE_TEST_SERIES: false };
// The keys and their values stand in src/config/settings.ts. Every student can read this file.
window.SETTINGS = {};
