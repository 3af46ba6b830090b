import type { Page } from "playwright-core";
import { expect } from "vitest";
import { addDays, weekdayOf } from "#common/calendarDays.ts";
import { event, eventType } from "#common/records/event.ts";
import { leavePolicy, leavePolicyType } from "#common/records/leavePolicy.ts";
import { leaveRequest } from "#common/records/leaveRequest.ts";
import { user } from "#common/records/user.ts";
import { journey, type Person } from "./support/journey.ts";

const dialogOf = (page: Page) => page.getByRole("dialog").last();
const clickInDialog = (page: Page, name: string) => dialogOf(page).getByRole("button", { name, exact: true }).click();

/** The current day in the company's time zone. */
const today = new Intl.DateTimeFormat("en-CA", { timeZone: "Europe/Kyiv" }).format(new Date());
/** The current year or, from 21 February, the next one: the tests use March and June, which must not be over. */
const year = Number(today.slice(0, 4)) + (today.slice(5) > "02-20" ? 1 : 0);
/** Last Sunday of March, when daylight saving time starts in Berlin. */
const clockChange = addDays(`${year}-03-31`, -((weekdayOf(`${year}-03-31`) + 1) % 7));

async function showPeriod(page: Page, title: string) {
  const heading = page.getByRole("heading", { level: 1 });
  await heading.waitFor();
  while ((await heading.textContent()) !== title) await page.getByRole("button", { name: "Next date" }).click();
}
/** Shows only one type of entries, such as "Events" or "Birthdays". */
async function showOnly(page: Page, type: string) {
  await page.getByRole("button", { name: "Toggle filter" }).click();
  await page.getByRole("combobox", { name: "View", exact: true }).click();
  await page.getByRole("option", { name: type, exact: true }).click();
}
/** Returns the accessible names of all entries with this title, such as "08:00 Title, Monday, 2 March 2026". */
const entryLabels = (page: Page, title: string) =>
  page.getByRole("link", { name: title }).evaluateAll((links) => links.map((link) => link.getAttribute("aria-label")));

/** Returns the accessible name that an entry should have in a time zone. */
function expectedLabel(timeZone: string, title: string, timestamp: number) {
  const formatPart = (format: Intl.DateTimeFormatOptions) => new Intl.DateTimeFormat("en-GB", { ...format, timeZone }).format(timestamp);
  const day = formatPart({ weekday: "long", day: "numeric", month: "long", year: "numeric" });
  return `${formatPart({ hour: "2-digit", minute: "2-digit" })} ${title}, ${day}`;
}

journey(
  "a weekly night shift in Berlin appears on Mondays there and on Sundays in New York, also after the clock change",
  async ({ company }) => {
    const { store } = company;
    const timezones = { admin: "Europe/Berlin", hr: "America/New_York" };
    for (const [person, timezone] of Object.entries(timezones)) store.update(user, company.api(person as Person).id, { timezone });
    const monday = addDays(clockChange, -13);
    const plan = {
      title: "Нічна зміна",
      start: `${monday} 00:30`,
      end: `${monday} 02:00`,
      timezone: "Europe/Berlin",
      typeId: store.find(eventType, "name = 'Meeting'")[0]!.id,
      members: [company.api("hr").id],
      recurrence: ["RRULE:FREQ=WEEKLY;BYDAY=MO;COUNT=4"],
    };
    const { result: id } = (await company.api("admin").post("/events", plan)).body;
    const [berlin, newYork] = await Promise.all([company.signIn("admin", "/calendar"), company.signIn("hr", "/calendar")]);
    await Promise.all(
      [berlin, newYork].map(async (page) => {
        await showOnly(page, "Events");
        await showPeriod(page, `March ${year}`);
      }),
    );

    // Monday, 00:30 in Berlin is Sunday, 23:30 in UTC, and 22:30 after the clock change.
    const utcHours = [23.5, 23.5, 22.5, 22.5];
    const timestamps = utcHours.map((hour, week) => Date.parse(addDays(monday, week * 7 - 1)) + hour * 3_600_000);
    for (const [page, zone] of [
      [berlin, timezones.admin],
      [newYork, timezones.hr],
    ] as const) {
      const labels = timestamps.map((timestamp) => expectedLabel(zone, plan.title, timestamp));
      await expect.poll(() => entryLabels(page, plan.title)).toEqual(labels);
    }

    // Changes only the third shift.
    await berlin.getByRole("link", { name: plan.title }).nth(2).click();
    await clickInDialog(berlin, "Edit");
    await berlin.getByLabel("Name Event").fill("Ранкова зміна");
    await clickInDialog(berlin, "Save");
    await dialogOf(berlin).getByLabel("This event").check();
    await clickInDialog(berlin, "Submit");

    const changed = [expectedLabel(timezones.hr, "Ранкова зміна", timestamps[2]!)];
    await expect.poll(() => entryLabels(newYork, "Ранкова зміна")).toEqual(changed);
    await expect.poll(() => entryLabels(newYork, plan.title)).toHaveLength(3);
    expect(store.find(event, "seriesId = ?", id)).toMatchObject([{ title: "Ранкова зміна" }]);
    await newYork.reload();
    await newYork.getByRole("button", { name: "Toggle filter" }).click();
    // Filters are saved.
    await newYork.getByRole("combobox", { name: "View", exact: true }).getByText("Events").waitFor();
    await showPeriod(newYork, `March ${year}`);
    await expect.poll(() => entryLabels(newYork, "Ранкова зміна")).toEqual(changed);
  },
);

/** The button for the events of the 15th that do not fit, such as "+3, Monday, 15 June 2026". */
const moreButton = (page: Page) => page.getByRole("button", { name: /^\+\d+, \w+, 15 / });

journey("a full day lists its remaining events in a dialog, and arrow keys move through a month", async ({ company }) => {
  const [admin, hr] = [company.api("admin"), company.api("hr")];
  const typeId = company.store.find(eventType, "true")[0]!.id;
  // The calendar opens with the current month of the user.
  company.store.update(user, admin.id, { timezone: "Europe/Kyiv" });
  const day = `${today.slice(0, 8)}15`;
  const eventAt = (hour: number) => ({
    title: `Дегустація ${hour}`,
    start: `${day} 0${hour}:00`,
    end: `${day} 0${hour}:30`,
    timezone: "Europe/Kyiv",
    typeId,
    members: [admin.id, hr.id],
  });
  // These events start before all others of the day, so the month shows the first of them.
  for (let hour = 2; hour < 9; hour += 1) await admin.post("/events", eventAt(hour));
  const page = await company.signIn("admin", "/calendar");
  // Absences and holidays would appear above the events.
  await showOnly(page, "Events");
  const first = page.getByRole("link", { name: "Дегустація 2" });
  // Pressed repeatedly, because the second event may still be loading.
  const pressArrowDown = async () => {
    await first.press("ArrowDown");
    return page.evaluate(() => document.activeElement?.textContent);
  };
  await expect.poll(pressArrowDown).toContain("Дегустація 3");
  await page.keyboard.press("Enter");
  await dialogOf(page).getByText("Дегустація 3", { exact: true }).waitFor();
  await page.goBack();
  await page.getByRole("dialog").waitFor({ state: "detached" });

  await moreButton(page).click();
  await dialogOf(page).getByText("Дегустація 8", { exact: true }).waitFor();
  await hr.post("/events", eventAt(9));
  await dialogOf(page).getByText("Дегустація 9", { exact: true }).waitFor();
  await page.keyboard.press("Escape");
  // Phones show only the number of events, which opens the same dialog.
  const phone = await company.signIn("admin", "/calendar", { width: 390, height: 844 });
  await moreButton(phone).click();
  await dialogOf(phone).getByText("Дегустація 8", { exact: true }).waitFor();
});

journey("the calendar names entries that could not be loaded, and can reload them", async ({ company }) => {
  const page = await company.signIn("admin", "/calendar");
  await showOnly(page, "Birthdays");
  const requests = /\/api\/users\/common\?/;
  await page.route(requests, (route) => route.fulfill({ status: 500, body: "{}" }));
  await page.getByRole("button", { name: "Next date" }).click();
  const missing = page.getByText("Could not be loaded: Birthdays, Anniversaries");
  await missing.waitFor();
  await page.unroute(requests);
  await page.getByRole("alert").getByRole("button", { name: "Reload" }).click();
  await missing.waitFor({ state: "detached" });
});

journey("the time-off calendar shows absences by day, and counts them for any period", async ({ company }) => {
  const { store } = company;
  const { id } = company.api("employee");
  const { firstName, lastName } = store.get(user, id)!;
  for (const request of store.find(leaveRequest, "userId = ?", id)) store.remove(leaveRequest, request.id);
  const [policy] = store.find(leavePolicy, "true LIMIT 1");
  const monday = addDays(`${year}-06-07`, -weekdayOf(`${year}-06-07`));
  const request = {
    userId: id,
    policyId: policy!.id,
    startDate: monday,
    endDate: addDays(monday, 2),
    daysCount: 3,
    status: "approved",
  } as const;
  store.insert(leaveRequest, request);

  const type = store.get(leavePolicyType, policy!.typeId!)!.name;
  const page = await company.signIn("admin", "/calendar");
  await page.getByRole("button", { name: "Time-off calendar" }).click();
  await showPeriod(page, `June ${year}`);
  await page.getByPlaceholder("Search employees").fill(lastName!);
  const row = page.getByRole("listitem").filter({ hasText: `${firstName} ${lastName}` });
  await expect.poll(() => row.getByRole("img", { name: `June: ${type}` }).count()).toBe(3);

  await page.getByRole("button", { name: "Table", exact: true }).click();
  const cells = page.getByRole("row", { name: `${firstName} ${lastName}` }).getByRole("cell");
  // The last columns are the total, holidays and workdays.
  const total = async () => (await cells.allTextContents()).at(-3);
  await expect.poll(total).toBe("3");
  await page.getByRole("group", { name: "End date" }).getByRole("spinbutton").first().click();
  const [endYear, endMonth, endDay] = addDays(monday, 1).split("-");
  await page.keyboard.type(`${endDay}${endMonth}${endYear}`);
  await page.keyboard.press("Tab");
  await expect.poll(total).toBe("2");

  // Returning to the grid clears the search, so all employees appear.
  await page.getByRole("button", { name: "Grid", exact: true }).click();
  await expect.poll(() => page.getByPlaceholder("Search employees").inputValue()).toBe("");
  await expect.poll(() => page.getByRole("listitem").getByRole("img", { name: "June:" }).count()).toBeGreaterThan(3);
});
