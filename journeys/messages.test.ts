/*
 * Takes a browser through the email features: connecting a mailbox, writing to candidates,
 * receiving replies, and sending the emails that hiring steps start. A journey takes its records
 * from the company's store, signs in to open a page, and then checks the page, the store or the
 * latest email to an address. Incoming mail arrives in two ways: as a file in the service's inbox
 * folder, or as a stored message followed by a notification event. `openStepEmail` prepares the
 * journeys that begin on a candidate's page, and leaves an automation that its caller removes. Two
 * journeys wait for the recruiter's event stream before they cause the change that the page must
 * show.
 */
import { rename, writeFile } from "node:fs/promises";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { automation } from "#common/records/automation.ts";
import { candidate } from "#common/records/candidate.ts";
import { message, messageAccount, messageChat } from "#common/records/message.ts";
import { role } from "#common/records/role.ts";
import { step as stepRecord } from "#common/records/step.ts";
import { survey } from "#common/records/survey.ts";
import { template } from "#common/records/template.ts";
import { vacancy, vacancyStep } from "#common/records/vacancy.ts";
import { extraJourney, journey, mainJourney, type Company } from "./support/journey.ts";

/**
 * The last dialog in the document is the one opened on top, such as a list of options over a form.
 * The locator is evaluated anew at every action, so the same expression means another dialog once
 * one opens or closes.
 */
const dialogOf = (page: Page) => page.getByRole("dialog").last();

/**
 * Clicking the field opens its options in a dialog of their own, so `dialogOf` no longer means the
 * form here. The option's name matches as a part and ignores case, and a click fails on two
 * matches, so `option` must be distinctive among the search results.
 */
async function selectOption(page: Page, field: string, option: string) {
  await page.getByText(field, { exact: true }).click();
  await dialogOf(page).getByPlaceholder("Search").fill(option);
  await dialogOf(page).getByRole("option", { name: option }).click();
}

/** Simulates an incoming email from the mailbox's provider. */
async function receiveEmail({ service }: Company, from: string, subject: string, html: string) {
  // The folder has to exist already, because `writeFile` does not create it.
  const inbox = join(service.settings.data!, "inbox");
  // The recipient is fixed, while callers choose the sender and subject. The empty string joined
  // after the headers makes the blank line that separates them from the body.
  const headers = [`From: ${from}`, "To: jobs@vorkan.test", `Subject: ${subject}`, "Content-Type: text/html; charset=utf-8"];
  // The service imports only files with the final name.
  await writeFile(join(inbox, "mail.part"), [...headers, "", html].join("\r\n"));
  // Renaming within one folder makes the complete file appear at once, so a half-written email is
  // not imported. Both names are fixed: calls must follow one another, and a file that still has
  // the final name is replaced.
  await rename(join(inbox, "mail.part"), join(inbox, "mail.eml"));
}

// Access is refused first and granted second, so a refusal must lead back to a page where
// connecting can start again.
journey("a mailbox is connected", async ({ company }) => {
  const admin = await company.signIn("admin", "/settings/messages-accounts");
  // The two button names differ only in case, which Playwright ignores without `exact`. Searching
  // in the dialog is what directs the second click to the right button.
  async function connect() {
    await admin.getByRole("button", { name: "Add Google Account" }).click();
    await dialogOf(admin).getByRole("button", { name: "Add google account" }).click();
  }
  await connect();
  await admin.getByRole("link", { name: "Deny" }).click();
  await connect();
  await admin.getByLabel("E-mail address").fill("talent@vorkan.test");
  await admin.getByRole("button", { name: "Allow" }).click();
  await admin.getByText("talent@vorkan.test").waitFor();
});

// One chat is followed from its creation through the first email and the reply to the candidate's
// contacts. The later parts rely on the subject, which becomes the chat's name, and on the same
// recipient.
mainJourney("a candidate receives an email, and a malicious reply is sanitized", async ({ company }) => {
  // The email address is needed for sending and for the simulated reply, and the skill for the
  // last step, which expects “Skills” among the contacts.
  const isNewWithSkills =
    "email IS NOT NULL AND chattedAt IS NULL AND status = 'active' AND id IN (SELECT candidateId FROM candidatesSkill)";
  const [recipient] = company.store.find(candidate, `${isNewWithSkills} LIMIT 1`);
  const recruiter = await company.signIn("recruiter", "/messages/candidates/new");
  await dialogOf(recruiter).getByLabel("Subject").fill("Welcome to the bakery");
  await selectOption(recruiter, "Select candidate", `${recipient!.firstName} ${recipient!.lastName}`);
  await selectOption(recruiter, "Select Account", "jobs@vorkan.test");
  await dialogOf(recruiter).getByRole("button", { name: "Confirm" }).click();

  await recruiter.getByRole("button", { name: "Write letter" }).click();
  await recruiter.getByRole("textbox", { name: "Message" }).fill("Hello, **welcome**");
  const map = { name: "map.txt", mimeType: "text/plain", buffer: Buffer.from("left, then right") };
  await recruiter.locator("input[type=file]").setInputFiles(map);
  // The button to remove the file shows that it has been attached, so the email is not sent before
  // that.
  await recruiter.getByRole("button", { name: "Remove map.txt" }).waitFor();
  // A double click sends the email only once, as the stored emails show below.
  await recruiter.getByRole("button", { name: "Send message" }).dblclick();
  const emails = recruiter.locator("[data-message]");
  await emails.getByText("welcome").waitFor();
  // The sent state may be an image with this name or an element with this label. `first` is needed
  // because waiting fails if several elements match.
  await emails.getByRole("img", { name: "Sent" }).or(emails.getByLabel("Sent")).first().waitFor();
  // The email's text is compared as Markdown, with the asterisks as they were typed.
  expect(await company.latestEmailTo(recipient!.email!)).toBe("Hello, **welcome**");

  // The markup has four ways to run a script: a click handler, a script element, an image that
  // fails to load, and a link. Each would set the global `bad`, so a single check of `window`
  // covers them.
  const maliciousHtml =
    '<div>Thank <b onclick="bad=1">you</b><script>bad=1</script><img src=x onerror="bad=1"><a href="javascript:bad=1">here</a></div>';
  // The wait starts before the email is delivered, because a message shown briefly could be gone
  // by the time a later wait begins.
  await Promise.all([
    recruiter.getByText("You have a new message from Welcome to the bakery").waitFor(),
    receiveEmail(company, recipient!.email!, "Re: Welcome to the bakery", maliciousHtml),
  ]);
  await emails.getByText("Thank you").waitFor();
  // `count` does not wait, so the reply's text must be visible first. Otherwise `last` could still
  // be the sent email, and zero would prove nothing.
  expect(await emails.last().locator("script, img, a").count()).toBe(0);
  expect(await recruiter.evaluate(() => "bad" in window)).toBe(false);

  await recruiter.reload();
  await emails.getByText("Thank you").waitFor();
  // `toMatchObject` also compares the length of an array. Two records, one sent and one received,
  // therefore prove that the double click stored a single email.
  const [chat] = company.store.find(messageChat, "name = 'Welcome to the bakery'");
  expect(company.store.find(message, "chatId = ? ORDER BY _row", chat!.id)).toMatchObject([
    { status: "success" },
    { messageType: "inbox" },
  ]);

  // The contacts are complete, although the list of candidates has loaded a part of them.
  await recruiter.goto("/candidates");
  await recruiter.getByPlaceholder("Search").first().fill(recipient!.email!);
  await recruiter.getByText(`${recipient!.firstName} ${recipient!.lastName}`).first().waitFor();
  // The way to the chat uses clicks instead of `goto`, which would load the application again and
  // drop the candidates that the list has already loaded.
  await recruiter.locator('nav a[href="/messages"]').first().click();
  await recruiter.getByRole("tab", { name: "Candidates" }).click();
  await recruiter.getByRole("tabpanel").getByRole("button", { name: recipient!.lastName! }).first().click();
  await recruiter.getByRole("link", { name: "Welcome to the bakery" }).click();
  await recruiter.getByRole("button", { name: "View contacts" }).click();
  await recruiter.getByRole("main").getByText("Skills", { exact: true }).waitFor();
});

journey("a new email appears in the open chat if the server only sends its notification", async ({ company }) => {
  const { store, service } = company;
  const [chat] = store.find(messageChat, "type = 'candidates' AND status = 'active' AND accountId IS NOT NULL LIMIT 1");
  const page = await company.signIn("recruiter", `/messages/candidates/${chat!.id}`);
  // The stored messages are shown and the event stream is open before the new email exists. It can
  // then reach the page neither with the first load nor through an event sent too early.
  await page.locator("[data-message]").first().waitFor();
  await company.waitForEventStream("recruiter");
  const [from, subject] = [chat!.address, chat!.name];
  // The text is stored only in base64url in `messageRaw`, while `message` stays empty. The page
  // can show it only if it is decoded on the way.
  const messageRaw = Buffer.from("See you on Sunday").toString("base64url");
  store.insert(message, {
    chatId: chat!.id,
    message: "",
    messageRaw,
    messageType: "inbox",
    from,
    to: "jobs@vorkan.test",
    status: "success",
  });
  // The event names the chat, sender and subject, but carries no text. The page has to load the
  // message itself, so the record is inserted before the event is sent.
  const data = { type: "candidates", chat_id: chat!.id, from, subject };
  service.events.send(service.tenants.default!, "messages:common.notification.income", { data }, () => true);
  await page.getByText("See you on Sunday").waitFor();
});

// Two texts are followed: “Do not lose me”, whose sending seems to fail, and “Nor me”, typed while
// that request is pending. Neither may overwrite the other, and the unsent one comes back first.
extraJourney("an email that could not be sent is kept, as is the text typed after it", async ({ company }) => {
  const [chat] = company.store.find(messageChat, "type = 'candidates' AND status = 'active' AND accountId IS NOT NULL LIMIT 1");
  const page = await company.signIn("recruiter", `/messages/candidates/${chat!.id}`);
  await page.getByRole("button", { name: "Write letter" }).click();
  const text = page.getByRole("textbox", { name: "Message" });
  const send = page.getByRole("button", { name: "Send message" });
  await text.fill("Do not lose me");
  // The service receives the email, but its response is lost.
  const { promise: released, resolve: release } = Promise.withResolvers<void>();
  // The handler holds the request until `release` is called, which leaves time to type the second
  // text. `fetch` then passes it to the service, and only afterwards `abort` makes the page see a
  // failure. Aborting first would leave nothing stored, and sending again could not show a
  // duplicate.
  await page.route("**/api/messages", async (route) => {
    await released;
    await route.fetch();
    await route.abort();
  });
  await send.click();
  // This must happen before `release`, while the first email is still being sent.
  await text.fill("Nor me");
  release();
  await page.getByRole("alert").filter({ hasText: "Error" }).first().waitFor();
  expect(await text.inputValue()).toBe("Nor me");
  // The text is not visible in other chats.
  const list = page.getByRole("tabpanel");
  // Opens a collapsed group of the list and then a chat other than the current one. The message
  // field disappears there, so the unsent text has not moved along.
  await list.getByRole("button", { expanded: false }).first().click();
  await list.locator("li li a:not([aria-current])").last().click();
  await text.waitFor({ state: "detached" });
  // Back in this chat, the field shows the unsent email, and after it is sent, the text typed later.
  await page.goBack();
  await expect.poll(() => text.inputValue()).toBe("Do not lose me");

  // From here on requests get their responses, so the second attempt can succeed.
  await page.unroute("**/api/messages");
  // Waits from now on, because the message disappears automatically.
  const sentMessage = page.getByText("is on its way").waitFor();
  await send.click();
  await expect.poll(() => text.inputValue()).toBe("Nor me");
  // The store is read after this message, when the second attempt has been answered. Both texts
  // end in “me”, so a single match also shows that “Nor me” was not sent.
  await sentMessage;
  // The email was received twice, but stored once.
  expect(company.store.find(message, "chatId = ? AND message LIKE '%me'", chat!.id)).toHaveLength(1);
});

/**
 * Creates a candidate and moves them to a step that sends an email, with the link to a form if `surveyId` is set. Returns the page with the
 * dialog about this email.
 */
async function openStepEmail(company: Company, person: { firstName: string; lastName: string; email: string }, surveyId?: string) {
  const { store } = company;
  const [opening] = store.find(vacancy, "name = 'QA engineer'");
  // The vacancy needs at least two steps. The candidate gets the first one as passed, so the
  // second, which has the automation, is the next to activate.
  const [first, next] = store.find(vacancyStep, "vacancyId = ? ORDER BY ordering", opening!.id);
  const [account, offerTemplate] = [store.find(messageAccount, "email = 'jobs@vorkan.test'")[0], store.find(template, "name = 'Offer'")[0]];
  const email = { theme: "Come and see us", templateId: offerTemplate!.id, messageAccountId: account!.id };
  // Without `surveyId` the type is “mail”, with it “form”. The automation belongs to a vacancy
  // that other calls use too, so callers remove it by the returned id before the step is used
  // again.
  const automationId = store.insert(automation, { vacancyStepId: next!.id, type: surveyId ? "form" : "mail", surveyId, ...email });
  const recruiter = company.api("recruiter");
  const id = (await recruiter.post("/candidates/common", person)).body.result as string;
  const steps = [{ stepId: first!.stepId, status: "success" }];
  await recruiter.post("/candidates/vacancies", { candidateId: id, vacancyId: opening!.id, steps });

  const page = await company.signIn("recruiter", `/candidates/${id}`);
  await page.getByRole("button", { name: /: Expand more$/ }).press("Enter");
  const step = page.getByRole("button", { name: store.get(stepRecord, next!.stepId)!.name });
  // Enter toggles the step, so it is pressed only if the step is collapsed. Pressing it on an open
  // step would hide the button needed next.
  if ((await step.getAttribute("aria-expanded")) === "false") await step.press("Enter");
  await page.getByRole("button", { name: "Activate step" }).press("Enter");
  // This locator finds the dialog by its name, so it keeps its meaning when a preview opens above
  // it, unlike `dialogOf`. It is returned without waiting; the caller's first action waits for the
  // dialog.
  return { page, dialog: page.getByRole("dialog", { name: "Automation" }).first(), automationId };
}

journey("the email of a hiring step is reviewed before sending, and appears on the candidate's page", async ({ company }) => {
  const { store } = company;
  const person = { firstName: "Vira", lastName: "Letter", email: "vira@mail.test" };
  const { page, dialog, automationId } = await openStepEmail(company, person);
  await dialog.getByText("A letter will be sent to the candidate Vira Letter at vira@mail.test").waitFor();
  await dialog.getByRole("textbox", { name: "Theme" }).fill("");
  await dialog.getByText("Theme is required field").waitFor();
  // An empty theme is rejected first. The new one replaces the automation's “Come and see us”, and
  // later names the link to the chat.
  await dialog.getByRole("textbox", { name: "Theme" }).fill("Come on Monday");
  await dialog.getByRole("button", { name: "Preview" }).click();
  await dialogOf(page).getByRole("tab", { name: "Editor" }).click();
  // The placeholder is filled in on sending: with the first name Vira and the last name Letter,
  // the email begins with “Dear Vira Letter”.
  await dialogOf(page).getByRole("textbox").fill("Dear {{FullName}}, we wait for you");
  await dialogOf(page).getByRole("button", { name: "Save" }).click();
  await dialog.getByRole("button", { name: "Apply", exact: true }).dblclick();
  expect(await company.latestEmailTo("vira@mail.test")).toBe("Dear Vira Letter, we wait for you");
  store.remove(automation, automationId);

  // The page updates automatically, and the candidate's menu starts another chat.
  await page.getByRole("link", { name: "Come on Monday" }).waitFor();
  await page.getByRole("button", { name: "Open menu" }).first().press("Enter");
  await page.getByRole("menuitem", { name: "Add", exact: true }).press("Enter");
  await page.getByRole("menuitem", { name: "Add chat" }).press("Enter");
  await dialogOf(page).getByLabel("Subject").fill("Your way to us");
  await selectOption(page, "Select Account", "jobs@vorkan.test");
  await dialogOf(page).getByRole("button", { name: "Submit" }).click();
  await page.getByRole("button", { name: "Write letter" }).waitFor();
  // The first chat is opened while the second is shown, so adding a chat has kept the earlier one
  // and its email.
  await page.getByRole("link", { name: "Come on Monday" }).click();
  await page.locator("[data-message]").getByText("we wait for you").waitFor();
});

extraJourney("a chat that a colleague deletes is reported as deleted", async ({ company }) => {
  const [chat] = company.store.find(messageChat, "type = 'candidates' AND status = 'active' AND accountId IS NOT NULL LIMIT 1");
  const page = await company.signIn("recruiter", `/messages/candidates/${chat!.id}`);
  await page.locator("[data-message]").first().waitFor();
  await page.getByRole("button", { name: "Write letter" }).click();
  await page.getByRole("textbox", { name: "Message" }).fill("Shall we meet on Monday?");
  await company.waitForEventStream("recruiter");
  // The deletion bypasses the recruiter's page, which learns of it through the event stream. After
  // the reload below, the same text must come without that event.
  await company.api("admin").delete(`/messages/chats/${chat!.id}`);
  await page.getByText("This chat has been deleted").waitFor();
  // The unfinished email can still be copied.
  await page.getByText("Shall we meet on Monday?").waitFor();
  await page.reload();
  await page.getByText("This chat has been deleted").waitFor();
});

journey("the email of a final step can be edited when a hiring is finished on the board", async ({ company }) => {
  const { store } = company;
  const [opening] = store.find(vacancy, "name = 'QA engineer'");
  // A vacancy's step holds only the id of the general step, so the name is looked up in a
  // subquery.
  const [rejection] = store.find(vacancyStep, "vacancyId = ? AND stepId IN (SELECT id FROM step WHERE name = 'Rejected')", opening!.id);
  const [account, refusal] = [
    store.find(messageAccount, "email = 'jobs@vorkan.test'")[0],
    store.find(template, "name = 'Kind refusal'")[0],
  ];
  const email = { theme: "Your application", templateId: refusal!.id, messageAccountId: account!.id };
  const automationId = store.insert(automation, { vacancyStepId: rejection!.id, type: "mail", ...email });
  const page = await company.signIn("recruiter", `/kanban/${opening!.id}`);
  await page.getByRole("article").first().getByRole("button", { name: "Open menu" }).press("Enter");
  await page.getByRole("menuitem", { name: "Finish hiring" }).press("Enter");
  await dialogOf(page).getByRole("button", { name: "Final step of hiring" }).press("Enter");
  await dialogOf(page).getByText("Rejected", { exact: true }).click();
  await dialogOf(page).getByRole("button", { name: "Edit", exact: true }).press("Enter");
  await dialogOf(page).getByText("A letter will be sent").waitFor();
  // The buttons show the names behind the two ids stored in the automation, so the form is preset
  // from it. The journey ends without sending anything.
  for (const selected of ["jobs@vorkan.test", "Kind refusal"]) await dialogOf(page).getByRole("button", { name: selected }).waitFor();
  store.remove(automation, automationId);
});

journey("a recruiter who may not read templates sends the emails of hiring steps with their texts", async ({ company }) => {
  const { store } = company;
  // The permissions are read before the change, so that the last line can restore the complete
  // list.
  const { id, permissions } = store.get(role, company.user("recruiter").roleId!)!;
  store.update(role, id, { permissions: permissions.filter((key) => key !== "templates.module.read") });
  const [form] = store.find(survey, "type = 'data' AND status = 'enable'");
  // Nadia's entry has no second element, so `surveyId` is undefined and her email is plain.
  // Olena's contains a form. Both must work without access to templates.
  for (const [firstName, surveyId] of [["Nadia"], ["Olena", form!.id]] as const) {
    const email = `${firstName}@mail.test`;
    const { dialog, automationId } = await openStepEmail(company, { firstName, lastName: "Letter", email }, surveyId);
    await dialog.getByRole("button", { name: "Apply", exact: true }).click();
    // Nothing was edited in the dialog, so the greeting comes from the template, with the name
    // filled in. Only this beginning is compared, because the template has more text.
    expect(await company.latestEmailTo(email)).toContain(`Dear ${firstName} Letter,`);
    store.remove(automation, automationId);
  }
  store.update(role, id, { permissions });
});
