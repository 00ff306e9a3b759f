/*
 * Follows new students to the subjects, through the app's own registration and through the sign-on
 * site, and then a signed-in student whose download was interrupted. Both registrations begin with
 * `start`, which picks the way to sign on and restarts the app; class and survey follow once the
 * student has signed up.
 */
import { type App, expect, road } from "./kit";

async function start(app: App, { signOn }: { signOn: boolean }) {
  await app.device((device, isOn) => device.phone.enableSignOn(isOn), signOn);
  await app.restart();
  await app.tap("SKIP");
}

async function enterCode(app: App) {
  // Only the first digit is tapped; the others depend on the app moving on as they are typed.
  await app.tap(app.page.getByLabel("Digit 1"));
  await app.page.keyboard.type("123456");
  await app.tap("SUBMIT", /^OK$/);
}

async function answerSurvey(app: App) {
  await app.tap(app.page.getByLabel("Just exploring the app"), app.page.getByLabel("Videos"), "Submit");
}

road("a new student registers and comes to the subjects", async (app) => {
  await start(app, { signOn: false });
  await app.tap("REGISTER");
  await app.fill({
    Name: "Isha Sen",
    Email: "isha@example.com",
    "Mobile Number": "9111111111",
    Password: "x",
  });
  await app.tap(/^REGISTER$/);
  await enterCode(app);
  await app.tap("11th Class", "Medical");
  await answerSurvey(app);
  await expect(app.text("Hi Isha Sen")).toBeVisible();
});

road("a new student of the sign-on site chooses a class and comes to the subjects", async (app) => {
  await start(app, { signOn: true });
  await app.tap("New here?");
  await app.fill({ "First name": "Isha", "E-mail": "isha@example.com", "Mobile number": "9111111111" });
  await app.tap("Sign up", "10th Class");
  await answerSurvey(app);
  await expect(app.text("Hi Isha")).toBeVisible();
});

road(
  "content that was cut off on its way goes on once there is network, whichever page opens",
  async (app) => {
    await app.signIn();
    await expect(app.text("Select Subject")).toBeVisible();
    // Fakes the interruption: the overall status and the group's own record both say "started".
    // `replace` with a string changes only the first brace, so the mark goes into the outermost
    // object.
    await app.device(({ platform, store }) => {
      platform.setBootstrapStatus("started");
      const group = store.getObjectProperty("group", "233758");
      store.saveObject(
        "group_bootstrap",
        "233758",
        "content",
        group.replace("{", '{"bootstrapStatus":"started",'),
      );
    });
    // The network goes before the page opens, so the download cannot complete until it is back.
    await app.setOnline(false);
    await app.page.goto("/app/Mavrin2/html/networkbootstrap.html");
    await expect(app.text("Physics")).toBeVisible();
    await app.setOnline(true);
    // The page may change while it is being asked, which throws; the empty answer lets the poll
    // try again.
    const status = () => app.device(({ platform }) => platform.getBootstrapStatus()).catch(() => "");
    await expect.poll(status).toBe("completed");
    await expect(app.text("Physics")).toBeVisible();
  },
  { latency: 1 },
);
