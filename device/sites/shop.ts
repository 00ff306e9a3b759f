import { html, render } from "lit-html";
import { install } from "..";
import { courses, crashCourses } from "../content/shop";

// The institute's web shop and the portal's payment page. A payment ends on the app's page for that.

const device = window.device ?? install();
// On a phone the shop has a window of its own, and the page that has opened it goes on to end its indicator.
device.client.closeProgressBar();
const APP = "/app/Mavrin2/html";
const query = new URLSearchParams(location.search);
Object.assign(window, { handleBackClick: () => location.assign(`${APP}/index.html`) });

function ask(path: string, body: unknown = {}) {
  const { uid } = JSON.parse(device.platform.getObjectProperty("currentuser", 1, "content") || "{}");
  return JSON.parse(
    String(device.portal.answer(`${path}?uid=${uid}`, JSON.stringify(body) as never).data || "{}"),
  );
}

function buy(product_nid: string, subscription_type: string) {
  ask("/api/addtocart", [{ product_nid, subscription_type }]);
  location.assign(ask("/api/cartitembilling").payment_link ?? `${APP}/index.html`);
}

const shop = () => html`
  <h1>Web shop</h1>
  ${[...courses, ...crashCourses].map(
    ({ nid, title, online }) =>
      html`<button @click=${() => buy(nid, online.subscription_type)}>Buy ${title} for ₹${online.price}</button>`,
  )}
  <a href="${APP}/index.html">Back to the app</a>`;

function payment(order: string, amount: string) {
  const end = (outcome: Record<string, string>) =>
    location.assign(
      `${device.platform.getLocalServerPath()}${APP}/buynowsuccess.html?${new URLSearchParams(outcome)}`,
    );
  const pay = (delay: number) =>
    end({ status: "success", amount, txnid: ask("/api/shop/pay", { order, delay }).txnid });
  return html`
    <h1>Payment</h1>
    <p>To pay: ₹${amount}</p>
    <button @click=${() => pay(0)}>Pay now</button>
    <button @click=${() => pay(60_000)}>Pay, with the course a minute later</button>
    <button @click=${() => end({ status: "failure", amount, txnid: `FAILED${order}` })}>Let it fail</button>
    <button @click=${() => end({ status: "cancelled" })}>Cancel</button>`;
}

const order = query.get("order");
render(html`<main>${order ? payment(order, query.get("amount") ?? "") : shop()}</main>`, document.body);
