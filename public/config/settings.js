// The settings of this deployment. A key given here replaces the app's own value, for example
//   window.SETTINGS = { SSO_DOMAIN: "https://shop.example.com", OFFLINE_TEST_SERIES: false };
// The keys and their values stand in src/config/settings.ts.
window.SETTINGS = {};
