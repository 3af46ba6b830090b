/*
 * These journeys create, change and delete calendar events in the browser, often while a second
 * person views or changes the same event. Dates are counted from this week's Wednesday, so that
 * weekly and daily series have predictable occurrences. Helpers fill in the form through
 * `dialogOf`, which picks the most recently opened dialog. Colleagues' changes mostly go through
 * the API, and the store shows what was finally saved.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { addDays, weekdayOf } from "#common/calendarDays.ts";
import { candidate } from "#common/records/candidate.ts";
import { event, eventType, usersEvent } from "#common/records/event.ts";
import { role } from "#common/records/role.ts";
import { user } from "#common/records/user.ts";
import { extraJourney, journey, mainJourney, type Company, type Person } from "./support/journey.ts";

/**
 * Dialogs can be stacked, for example a list of options above the form of an event. The last one
 * in the document is taken as the topmost.
 */
const dialogOf = (page: Page) => page.getByRole("dialog").last();
const clickInDialog = (page: Page, name: string) => dialogOf(page).getByRole("button", { name, exact: true }).click();

/** Returns this week's Wednesday in the company's time zone. */
function wednesday(): string {
  // The "en-CA" locale formats a date as year-month-day, the form that is split at hyphens further
  // down. The explicit time zone keeps the result independent of the machine that runs the test.
  const today = new Intl.DateTimeFormat("en-CA", { timeZone: "Europe/Kyiv" }).format(new Date());
  // Weekdays count from Monday as 0, so Wednesday is 2. On a Friday (4) this adds 2 - 4 = -2 days,
  // and on a Monday (0) it adds 2.
  return addDays(today, 2 - weekdayOf(today));
}

async function typeDateTime(page: Page, label: string, digits: string) {
  // Only the first segment is clicked. The digits run on through the others as day, month, year,
  // hour and minute, without separators, so a trailing 0615 means 06:15.
  await page.getByRole("group", { name: label }).getByRole("spinbutton").first().click();
  await page.keyboard.type(digits);
  await page.keyboard.press("Tab");
}

/** Selects an option in the list of a field. */
async function selectOption(page: Page, field: string, option: string) {
  // Here `field` is the text the field currently displays, such as "Does not repeat", and not
  // necessarily its label.
  await page.getByText(field, { exact: true }).click();
  await dialogOf(page).getByText(option, { exact: true }).click();
}

async function invite(page: Page, name: string) {
  await page.getByText("Select employees", { exact: true }).click();
  await dialogOf(page).getByPlaceholder("Search").fill(name);
  await dialogOf(page).getByRole("option", { name }).click();
  await clickInDialog(page, "Select");
}

function nameOf(company: Company, person: Person) {
  const { firstName, lastName } = company.store.get(user, company.api(person).id)!;
  return `${firstName} ${lastName}`;
}

/**
 * The titles travel as one JSON array, so a single placeholder serves any number of them. Sorting
 * by start puts a series before an occurrence of it that begins in a later week.
 */
const eventsNamed = (company: Company, ...titles: string[]) =>
  company.store.find(event, "title IN (SELECT value FROM json_each(?)) ORDER BY start", JSON.stringify(titles));

const eventLink = (page: Page, title: string) => page.getByRole("link", { name: title });

/**
 * The button is named after the current view, so this works only while the calendar shows a month.
 */
async function showWeek(page: Page) {
  await page.getByRole("button", { name: "Month", exact: true }).click();
  await page.getByRole("menuitem", { name: "Week" }).click();
}
const showNextWeek = (page: Page) => page.getByRole("button", { name: "Next date" }).click();

journey("a weekly meeting is created, one occurrence changed, and the following ones deleted", async ({ company }) => {
  const day = wednesday();
  const [admin, hr] = await Promise.all([company.signIn("admin", "/calendar"), company.signIn("hr")]);
  await showWeek(admin);
  await admin.getByRole("link", { name: "Add new event" }).click();
  await admin.getByLabel("Name Event").fill("Рада кухарів");
  const [year, month, date] = day.split("-");
  await typeDateTime(admin, "Start Event", `${date}${month}${year}0615`);
  await selectOption(admin, "Does not repeat", "Weekly on Wednesday");
  // The end moves with the start, so it is no longer earlier.
  await admin.getByText("Start date must be less").waitFor({ state: "detached" });
  await selectOption(admin, "Select type of event", "Meeting");
  await invite(admin, nameOf(company, "hr"));
  // The notification arrives through the event stream. If the meeting were created before "hr" is
  // connected, the invitation could be missed.
  await company.waitForEventStream("hr");
  // The waits start together with the click, so messages that appear only briefly are not
  // overlooked.
  await Promise.all([
    admin.getByText("The event 'Рада кухарів' is successfully created").waitFor(),
    hr.getByText("You are invited to the event").waitFor(),
    clickInDialog(admin, "Create"),
  ]);

  await eventLink(admin, "Рада кухарів").waitFor();
  await showNextWeek(admin);
  await eventLink(admin, "Рада кухарів").click();
  await clickInDialog(admin, "Edit");
  await admin.getByLabel("Name Event").fill("Рада пекарів");
  await clickInDialog(admin, "Save");
  // Limits the new title to the occurrence in the second week. The others keep the old title,
  // which the next step relies on.
  await dialogOf(admin).getByLabel("This event").check();
  await clickInDialog(admin, "Submit");
  await eventLink(admin, "Рада пекарів").waitFor();

  // Goes on to the third week. Deleting from there must leave the first two occurrences alone.
  await showNextWeek(admin);
  await eventLink(admin, "Рада кухарів").click();
  await clickInDialog(admin, "Delete");
  await dialogOf(admin).getByLabel("This and following events").check();
  await clickInDialog(admin, "Submit");
  await admin.getByText("is successfully deleted").waitFor();
  await eventLink(admin, "Рада кухарів").waitFor({ state: "detached" });

  // The series starts this week and the changed occurrence next week, so sorting by start yields
  // them in this order.
  const [series, changed] = eventsNamed(company, "Рада кухарів", "Рада пекарів");
  expect(changed).toMatchObject({ title: "Рада пекарів", seriesId: series!.id });
  // The deletion shortens the series: its recurrence rule receives an end, and the record itself
  // remains.
  expect(series!.recurrence![0]).toContain("UNTIL=");
  await admin.reload();
  // The reload brings back the view by month, so the week has to be selected again. The occurrence
  // of this week must still be there.
  await showWeek(admin);
  await eventLink(admin, "Рада кухарів").waitFor();
});

mainJourney("input in the form of an event survives a lost connection and a colleague's change", async ({ company }) => {
  const [admin, store] = [company.api("admin"), company.store];
  const [guest] = store.find(candidate, "true LIMIT 1");
  const plan = {
    title: "Співбесіда з пекарем",
    start: `${wednesday()} 12:00`,
    end: `${wednesday()} 13:00`,
    timezone: "Europe/Kyiv",
    typeId: store.find(eventType, "name = 'Interview'")[0]!.id,
    members: [company.api("hr").id],
    candidateId: guest!.id,
  };
  const { result: id } = (await admin.post("/events", plan)).body;
  const page = await company.signIn("admin", `/candidates/${guest!.id}`);
  await page.getByRole("link", { name: plan.title }).click();
  await clickInDialog(page, "Edit");
  await page.getByLabel("Name Event").fill("Співбесіда з кухарем");
  // Changes the description while the form is open with an unsaved title. The final check expects
  // the title from the form and the description from here.
  await admin.patch(`/events/${id}`, { ...plan, description: "Bring an apron" });

  await page.context().setOffline(true);
  await clickInDialog(page, "Save");
  await page.getByText("Error", { exact: true }).first().waitFor();
  await page.context().setOffline(false);
  expect(await page.getByLabel("Name Event").inputValue()).toBe("Співбесіда з кухарем");
  // The form can only be closed after a confirmation.
  for (const navigate of [() => page.goBack(), () => clickInDialog(page, "Cancel")]) {
    // Tries both ways out, the browser's back button and the form's own. Declining the
    // confirmation must return to the form with its input, or the save below would have nothing to
    // send.
    await navigate();
    await page.getByRole("dialog", { name: "Confirm navigation" }).getByRole("button", { name: "Cancel" }).click();
  }
  await clickInDialog(page, "Save");
  await page.getByText("is successfully updated").waitFor();
  expect(store.get(event, id)).toMatchObject({ title: "Співбесіда з кухарем", description: "Bring an apron", candidateId: guest!.id });

  await page.goto(`/calendar/${id}`);
  await clickInDialog(page, "Delete");
  // Confirms the deletion with a button in lower case.
  await clickInDialog(page, "delete");
  await page.getByText("is successfully deleted").waitFor();
  expect(store.get(event, id)).toBeUndefined();
});

/** Returns the request for a series of daily meetings from Wednesday on, with "hr" as its member. */
const dailyMeeting = (company: Company, title: string) => ({
  title,
  start: `${wednesday()} 12:00`,
  end: `${wednesday()} 13:00`,
  timezone: "utc",
  typeId: company.store.find(eventType, "name = 'Meeting'")[0]!.id,
  members: [company.api("hr").id],
  recurrence: ["RRULE:FREQ=DAILY"],
});

// The administrator types a new title for one occurrence while a colleague moves it into a new
// series. Saving must find the occurrence under its new series and time, and must not undo the
// move.
extraJourney(
  "input in the form of a meeting is saved even if a colleague moves the meeting and all following ones",
  async ({ company }) => {
    const admin = company.api("admin");
    const plan = dailyMeeting(company, "Нарада пекарів");
    const { result: id } = (await admin.post("/events", plan)).body;
    // Counts days from Wednesday, the first meeting: `dateTime(2, "12:00")` is noon on Friday.
    const dateTime = (days: number, time: string) => `${addDays(wednesday(), days)} ${time}`;
    // Both open the third meeting of the series.
    const query = new URLSearchParams({ start: dateTime(2, "12:00"), end: dateTime(2, "13:00") });
    // The occurrences share the id of their series, so the query with start and end tells which of
    // them to open.
    const open = (person: Person) => company.signIn(person, `/calendar/${id}?${query}`);
    const [page, hr] = await Promise.all([open("admin"), open("hr")]);
    await clickInDialog(page, "Edit");
    await page.getByLabel("Name Event").fill("Нарада кухарів");
    await dialogOf(hr).getByText(plan.title).waitFor();
    // From the second meeting on, the colleague moves the series to 15:00.
    const changes = {
      start: dateTime(1, "15:00"),
      end: dateTime(1, "16:00"),
      childrenStartDate: dateTime(1, "12:00"),
      updateRecurrence: "thisAndFollowing",
    };
    // `childrenStartDate` names the occurrence by its old time, 12:00, while `start` and `end`
    // carry the new one. The response contains the id of the series that begins there.
    const { result: nextSeriesId } = (await admin.patch(`/events/${id}`, { ...plan, ...changes, description: "Bring an apron" })).body;
    // Once the viewing colleague sees the new description, the move has been saved and announced.
    // Only then is the outdated form submitted.
    await dialogOf(hr).getByText("Bring an apron").waitFor();
    await clickInDialog(page, "Save");
    await dialogOf(page).getByLabel("This event").check();
    await clickInDialog(page, "Submit");
    await page.getByText("is successfully updated").waitFor();
    // Exactly one event has the typed title. It belongs to the new series and starts at 15:00,
    // although the form was opened for 12:00.
    expect(eventsNamed(company, "Нарада кухарів")).toMatchObject([{ seriesId: nextSeriesId, start: dateTime(2, "15:00") }]);
  },
);

journey("a candidate's page links to the one meeting of a series that is an interview with them", async ({ company }) => {
  const [admin, store] = [company.api("admin"), company.store];
  // `insert` returns the id, so `guest` is an id here and not a record.
  const guest = store.insert(candidate, { firstName: "Мавка", lastName: "Лісова" });
  const plan = dailyMeeting(company, "Обід команди");
  const { result: id } = (await admin.post("/events", plan)).body;
  // Gives a candidate to the first meeting alone. The rest of the series stays a team lunch
  // without one.
  await admin.patch(`/events/${id}`, { ...plan, title: "Обід з Мавкою", candidateId: guest, updateRecurrence: "thisEvent" });
  const page = await company.signIn("admin", `/candidates/${guest}`);
  await eventLink(page, "Обід з Мавкою").click();
  await dialogOf(page).getByRole("link", { name: "Мавка" }).waitFor();
});

journey("a guest who may change events of others, but only see their own and no candidates, leaves one", async ({ company }) => {
  const [admin, guest, store] = [company.api("admin"), company.user("employee"), company.store];
  const { permissions } = store.get(role, guest.roleId!)!;
  // Extends the role before the employee signs in. The existing permissions are kept, so the right
  // to change others' events is the only difference.
  store.update(role, guest.roleId!, { permissions: [...permissions, "events.other.write"] });
  const plan = {
    title: "Нарада без мене",
    start: `${wednesday()} 12:00`,
    end: `${wednesday()} 13:00`,
    timezone: "utc",
    typeId: store.find(eventType, "name = 'Meeting'")[0]!.id,
    members: [company.api("hr").id, guest.id],
  };
  const { result: id } = (await admin.post("/events", plan)).body;
  const page = await company.signIn("employee", `/calendar/${id}`);
  await clickInDialog(page, "Edit");
  // The guest removes themselves. From then on the event belongs to others, whose events they may
  // change but not see.
  await clickInDialog(page, `Delete ${nameOf(company, "employee")}`);
  expect(await page.getByRole("button", { name: "Add candidate" }).count()).toBe(0);
  await clickInDialog(page, "Save");
  // The save must still be confirmed, even though the event then disappears from the guest's
  // calendar.
  await page.getByText("The event 'Нарада без мене' is successfully updated").waitFor();
  await eventLink(page, plan.title).waitFor({ state: "detached" });
  expect(store.find(usersEvent, "eventId = ? AND userId = ?", id, guest.id)).toEqual([]);
});
