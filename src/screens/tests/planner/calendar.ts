/*
 * Draws the planner's calendar: a toolbar of its own above the element that FullCalendar fills.
 * The calendar asks for the events of each range it shows; the request goes out through the
 * caller's fetch, and the answer returns as calendar entries that carry the whole test, so that a
 * click can hand it to open. After a failure the days are hidden and a notice offers to fetch
 * again. Every change of range or outcome redraws the toolbar around the same element, and the end
 * of the view's life destroys the calendar.
 */
import { Calendar, type EventInput } from "@fullcalendar/core";
import dayGrid from "@fullcalendar/daygrid";
import list from "@fullcalendar/list";
import { html, nothing, render } from "lit-html";
import { iconButton } from "../../../core/markup/icons";
import { notice } from "../../../core/markup/notice";
import type { CalendarEvent } from "../../../services/quiz/collection";
import { failureNotice } from "../../../shell/frame/notloaded";
import "./calendar.css";

interface Events {
  /** Fetches the events between two moments in Unix seconds; hands over nothing after a failure. */
  fetch(start: number, end: number, use: (events?: CalendarEvent[]) => void): void;
  open(event: CalendarEvent): void;
}

/**
 * The keys are view types that go to changeView as they stand; listSevenDays is defined in the
 * options below. The toolbar shows the buttons in this order.
 */
const VIEWS = { dayGridMonth: "Month", listDay: "Day", listSevenDays: "Week" };

/** Opens on the seven days from today. The calendar itself drops the events of a range that it has left. */
export function initializeCalender(page: HTMLElement, life: AbortSignal, events: Events): void {
  const days = document.createElement("div");
  days.id = "calendar";
  const none = document.createElement("div");
  // Fills the one node that the calendar shows in place of events: a placeholder while a fetch
  // runs, the notice once it has ended. The calendar calls this itself through its loading option.
  const showEmpty = (isLoading: boolean) =>
    render(isLoading ? coming : notice("planner", "No Tests Found"), none);
  showEmpty(true);
  // Reads the calendar constant, so it must not run before the constructor has returned. The
  // hidden state of the days doubles as the memory of a failed fetch.
  const draw = () => {
    const failure = days.hidden ? failureNotice(() => calendar.refetchEvents()) : nothing;
    render(html`${toolbar(calendar)}${failure}${days}`, page);
  };
  // The size is taken anew after the redraw, since an element that was hidden had no size to
  // measure.
  const showDays = (hasCome: boolean) => {
    days.hidden = !hasCome;
    draw();
    calendar.updateSize();
  };
  const calendar: Calendar = new Calendar(days, {
    plugins: [dayGrid, list],
    initialView: "listSevenDays",
    views: {
      dayGridMonth: { titleFormat: { month: "long", year: "numeric" }, fixedWeekCount: false },
      listDay: { titleFormat: { month: "long", day: "numeric", year: "numeric" }, displayEventTime: false },
      listSevenDays: {
        type: "list",
        duration: { days: 7 },
        displayEventEnd: false,
        // A test of several days stands only where it first comes up, which may leave a day without any.
        dayHeaderClassNames: ({ date, view }) =>
          date > view.activeStart && !beginsOn(date, calendar) ? "without_tests" : "",
      },
    },
    headerToolbar: false,
    height: "auto",
    stickyHeaderDates: true,
    dayMaxEvents: 3,
    moreLinkClick: "listDay",
    moreLinkText: (count) => `+${count}`,
    noEventsContent: { domNodes: [none] },
    // The class follows the notice for an empty range: set when it is mounted, taken off when it
    // goes.
    noEventsDidMount: () => days.classList.add("empty"),
    noEventsWillUnmount: () => days.classList.remove("empty"),
    eventDisplay: "block",
    eventInteractive: true,
    eventTimeFormat: { hour: "numeric", minute: "2-digit", omitZeroMinute: true, meridiem: "short" },
    loading: showEmpty,
    eventClick: ({ event }) => events.open(event.extendedProps.test),
    datesSet: draw,
  });
  draw();
  // Added only now, as without network the answer comes at once.
  calendar.addEventSource(({ start, end }, use) =>
    events.fetch(seconds(start), seconds(end), (found) => {
      // A failure also answers the calendar, with an empty list, as it would otherwise go on
      // waiting for this range. Only the next line tells failure from a range without tests.
      use(found?.map(entryOf) ?? []);
      showDays(found !== undefined);
    }),
  );
  calendar.render();
  life.addEventListener("abort", () => calendar.destroy(), { once: true });
}

const coming = html`<div class="coming"></div>`;

/**
 * Compares calendar days in local time and ignores the hour. An event without a start matches no
 * day.
 */
const beginsOn = (date: Date, calendar: Calendar) =>
  calendar.getEvents().some(({ start }) => start?.toDateString() === date.toDateString());

const seconds = (date: Date) => Math.floor(date.getTime() / 1000);

/**
 * The service counts in seconds, the calendar in milliseconds: a quiz_open of 1700000000 becomes
 * 1700000000000. A quiz_close of 0 or none leaves the end open instead of setting it in 1970.
 */
const entryOf = (test: CalendarEvent): EventInput => ({
  title: test.title,
  start: test.quiz_open * 1000,
  end: test.quiz_close ? test.quiz_close * 1000 : undefined,
  className: test.className,
  extendedProps: { test },
});

const toolbar = (calendar: Calendar) => html`
  <div class="calendar_toolbar">
    ${iconButton("calendar_previous", "chevron-left", "Previous", () => calendar.prev())}
    <h2 aria-live="polite">${calendar.view.title}</h2>
    ${iconButton("calendar_next", "chevron-right", "Next", () => calendar.next())}
    <p>
      <button type="button" class="chip" @click=${() => calendar.today()}>Today</button>
      ${Object.entries(VIEWS).map(
        ([view, label]) => html`
          <button type="button" class="chip" aria-pressed=${view === calendar.view.type}
            @click=${() => calendar.changeView(view)}>${label}</button>`,
      )}
    </p>
  </div>`;
