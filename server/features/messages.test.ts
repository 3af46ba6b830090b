/*
 * Follows emails through the whole service: requests over HTTP create chats and emails, the
 * service writes sent ones into an outbox folder and imports those that a test puts into the inbox
 * folder. Sending and importing happen in the background, so tests poll the store or the folders
 * instead of reading a result at once. One service, one mailbox and the candidate Nina are shared,
 * and rows of earlier tests remain. Tests therefore use subjects, texts or addresses of their own
 * to find their chats again, and some also rely on the order in which they run.
 */
import { mkdtempSync, readdirSync, readFileSync, renameSync, rmSync, utimesSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, describe, expect, it, vi } from "vitest";
import { automation } from "#common/records/automation.ts";
import { candidate } from "#common/records/candidate.ts";
import { file } from "#common/records/file.ts";
import { message, messageAccount, messageChat } from "#common/records/message.ts";
import { step } from "#common/records/step.ts";
import { survey } from "#common/records/survey.ts";
import { token } from "#common/records/token.ts";
import { user } from "#common/records/user.ts";
import { vacancy, vacancyStep } from "#common/records/vacancy.ts";
import { day } from "../engine/clock.ts";
import { HttpError } from "../engine/httpError.ts";
import { completeOldEmails } from "./messages/completeOldLetters.ts";
import { composeEmail } from "./messages/letters.ts";
import { errorsOf, startTesting, type ApiResponse, type SignedIn, type Testing } from "../testing.ts";

/**
 * Kept apart from the lists below, so that tests can take the access to other offices away from a
 * recruiter.
 */
const allOffices = ["candidates.location.other.read", "candidates.location.other.write"];
const candidatePermissions = [
  "messages.module.candidates.read",
  "messages.module.candidates.write",
  "candidates.information.main.read",
  ...allOffices,
];
const employeePermissions = ["messages.module.users.read", "messages.module.users.write", "users.module.read", "users.location.other.read"];

let folder: string;
let vorkan: Testing;
let recruiter: SignedIn;
let account: string;
let nina: string;
beforeAll(async () => {
  // The service gets a new temporary folder for its data, and the tests reach its "inbox" and
  // "outbox" there.
  folder = mkdtempSync(join(tmpdir(), "vorkan-"));
  vorkan = await startTesting({ data: folder });
  recruiter = vorkan.person([...candidatePermissions, "candidates.information.files.read"]);
  // the job that completes old emails runs only once; here, it runs before a test stores any
  await vorkan.service.jobs.runDue();
  account = vorkan.store.insert(messageAccount, { email: "jobs@vorkan.test" });
  nina = vorkan.store.insert(candidate, { firstName: "Nina", lastName: "Savchuk", email: "nina@mail.test" });
});
afterAll(async () => {
  // The folder is deleted after the service has stopped, because its loops read and write there
  // until then.
  await vorkan.close();
  rmSync(folder, { recursive: true });
});

/**
 * `recipients` is spread last, so a test can replace the mailbox or address employees instead of
 * Nina. The status is not checked: if the server rejects the chat, the result is not an id.
 */
const startChat = async (name: string, recipients: object = { candidates: [nina] }, by = recruiter) =>
  (await by.post("/messages/chats", { name, account_id: account, ...recipients })).body.result as string;
/**
 * The page of an email is stored as base64url, so it has to be decoded before its HTML can be
 * compared.
 */
const rawOf = (email: { messageRaw: string | null }) => Buffer.from(email.messageRaw!, "base64url").toString();
/**
 * Sorted by insertion, so index 0 is the first email of the chat, whatever dates the emails carry.
 */
const emailsOf = (chatId: string) => vorkan.store.find(message, "chatId = ? ORDER BY _row", chatId);

/** Puts an email into the incoming folder. */
function writeEmail(lines: string[], name: string, encoding: BufferEncoding = "utf8") {
  // Lines of an email end with CR and LF. With "latin1" each character is written as one byte,
  // which lets a test write text in an old character set.
  const path = join(folder, "inbox", name);
  writeFileSync(path, lines.join("\r\n"), encoding);
  // an email is identified by the name and date of its file; with equal dates, equal names mean the same email
  utimesSync(path, 1, 1);
}

/** Resolves when the email was imported. */
async function receiveEmail(lines: string[], name = `${Math.random()}.eml`, encoding?: BufferEncoding) {
  // `writeEmail` gives all files the same date, so the random default name is what keeps two
  // emails from being taken for one.
  writeEmail(lines, name, encoding);
  // The service takes a file out of the inbox when it is done with it. This also holds for emails
  // that it cannot assign, so a resolved promise alone does not prove that a chat exists.
  await expect.poll(() => readdirSync(join(folder, "inbox"))).not.toContain(name);
}

it("connects a mailbox only with permission, and only once per consent", async () => {
  // Both may connect mailboxes, so a rejection of the second one can only come from whose consent
  // it is.
  const [admin, other] = [vorkan.person(["settings.modules.write"]), vorkan.person(["settings.modules.write"])];
  expect((await recruiter.get("/messages/google/auth-url")).status).toBe(403);
  const link = new URL((await admin.get("/messages/google/auth-url")).body.data);
  const values = { consent: link.searchParams.get("consent"), email: "team@vorkan.test" };
  // The consent belongs to the admin who requested it. The attempt of the other one does not use
  // it up either, as the next request succeeds with the same values.
  expect((await other.post("/messages/accounts", values)).status).toBe(403);
  const { body } = await admin.post("/messages/accounts", values);
  expect(body.data.messageAccount[body.result]).toMatchObject({ email: "team@vorkan.test", adapter: "google", status: "authorized" });
  // The same admin with the same values fails now, because a consent is valid for one connection.
  expect((await admin.post("/messages/accounts", values)).status).toBe(403);
  const deniedConsent = new URL((await admin.get("/messages/google/auth-url")).body.data).searchParams.get("consent")!;
  // The other admin tries first, then the one who requested the consent. After that it cannot
  // connect a mailbox any more.
  for (const by of [other, admin]) await by.delete(`/accounts/consents/${deniedConsent}`);
  expect((await admin.post("/messages/accounts", { consent: deniedConsent, email: "ceo@vorkan.test" })).status).toBe(403);

  // The list of mailboxes is open to a person without permissions, whereas removing one needs the
  // permission for settings.
  expect((await vorkan.person().get("/messages/accounts")).body.result).toContain(body.result);
  expect((await recruiter.delete(`/messages/accounts/${body.result}`)).status).toBe(403);
});

it("connects a mailbox when the provider sends the user back, but only in the browser that requested the consent", async () => {
  const admin = vorkan.person(["settings.modules.write"]);
  const { body, headers } = await admin.get("/messages/google/auth-url");
  const link = new URL(body.data);
  const values = new URLSearchParams({ consent: link.searchParams.get("consent")!, email: "returns@vorkan.test" });
  // Plays the provider that sends the browser back, and returns the status, the page and query of
  // the redirect, and how many mailboxes were stored.
  const returnWith = async (cookie: string) => {
    // The part before "/api" is replaced by the address of the test service. The link already has
    // a query, so the values are appended with "&". "manual" keeps `fetch` from following the
    // redirect, whose target is what the test compares.
    const back = link.searchParams.get("back")!.replace(/^.*?(?=\/api)/, vorkan.url);
    const { status, headers: answer } = await fetch(`${back}&${values}`, { redirect: "manual", headers: { cookie } });
    // "…/settings/messages-accounts?consent=…" is split into the page and its query. Without a "?"
    // the query is undefined.
    const [path, search] = answer.get("location")!.split("/settings/")[1]!.split("?");
    return [status, path, search, vorkan.store.find(messageAccount, "email = 'returns@vorkan.test'").length];
  };
  // Elsewhere, the page connects it if the user is signed in.
  expect(await returnWith("consent=other")).toEqual([303, "messages-accounts", String(values), 0]);
  // Only the pair of name and value before the first semicolon is sent back, as a browser does.
  // The mailbox is connected at this point, so the redirect has no query left for the page to
  // handle.
  expect(await returnWith(headers.get("set-cookie")!.split(";")[0]!)).toEqual([303, "messages-accounts", undefined, 1]);
});

it("sends an email and imports the reply", async () => {
  const chatId = await startChat("Your application");
  // The page is opened before the email is sent, so that it receives the events of sending and of
  // the reply.
  const page = await recruiter.page("letters");
  const offer = { name: "offer", originalName: "offer.pdf", format: "pdf", mimetype: "application/pdf", size: 1 } as const;
  const sent = await recruiter.post("/messages", {
    chat_id: chatId,
    account_id: account,
    candidate_id: nina,
    message: "Dear **Nina**,\n<b>welcome</b>",
    files: [vorkan.store.insert(file, { ...offer, assignment: "file", createdById: recruiter.id })],
  });
  // The response comes before the email is sent, hence "pending". Sender and recipient are filled
  // in from the mailbox and the candidate.
  expect(sent.body.data.message[sent.body.result]).toMatchObject({ to: "nina@mail.test", from: "jobs@vorkan.test", status: "pending" });
  await expect.poll(() => emailsOf(chatId)[0]!.status).toBe("success");
  expect(countSent("offer.pdf")).toBe(1);
  // Markdown becomes HTML, but tags that the user typed are escaped and shown as text. The `s`
  // flag lets the dots match across line breaks.
  expect(rawOf(emailsOf(chatId)[0]!)).toMatch(/<html.*<strong>Nina<\/strong>.*&lt;b&gt;welcome/s);
  const event = (await page.received()).find(({ name }) => name === "messages:common.update");
  // The event carries only what has changed, not the whole email.
  expect(event!.payload.data).toEqual({ id: sent.body.result, status: "success" });

  // The reply has no reference to the sent email. It finds the chat by the sender and the subject,
  // despite "RE:", the small first letter and the capitals in the address of the mailbox.
  await receiveEmail([
    "From: Nina <nina@mail.test>",
    "To: JOBS@vorkan.test",
    "Subject: RE: your application",
    'Content-Type: multipart/mixed; boundary="b"',
    "",
    "--b",
    "Content-Type: text/html; charset=utf-8",
    "",
    "<div>Thank you</div><script>alert(1)</script>",
    "--b",
    'Content-Type: text/plain; name="cv.txt"',
    "Content-Disposition: attachment; filename=cv.txt",
    "",
    "I bake",
    "--b--",
  ]);
  const { body } = await recruiter.get(`/messages/chats/${chatId}`);
  const emails = Object.values<{ message: string; messageType: string; files: string[] }>(body.data.message);
  // The content of the script element must not become part of the text.
  expect(emails).toMatchObject([{ messageType: "sent" }, { messageType: "inbox", message: "Thank you" }]);
  expect(body.data.file[emails[1]!.files[0]!]).toMatchObject({ originalName: "cv.txt", size: 6 });
  expect(body.data.messageChat[chatId]).toMatchObject({ candidates: [nina], users: [], account, email: ["nina@mail.test"] });
  const events = (await page.received()).map(({ name }) => name);
  expect(events).toEqual(expect.arrayContaining(["messages:chats.update", "messages:common.notification.income"]));
});

/**
 * Looks at the first email of a chat only. In a chat with several emails it says nothing about the
 * later ones.
 */
const waitUntilSent = (chatId: string) => expect.poll(() => emailsOf(chatId)[0]!.status).toBe("success");
/**
 * Counts the files in the outbox that contain the text. The status in the store cannot show that
 * an email was sent twice, but a second file can.
 */
function countSent(text: string): number {
  const outbox = join(folder, "outbox");
  return readdirSync(outbox).filter((name) => readFileSync(join(outbox, name), "utf8").includes(text)).length;
}

it("creates a chat and sends an email only once if the requests are repeated", async () => {
  const chatId = await startChat("Once");
  const email = { chat_id: chatId, message: "Only once" };
  // Both routes get the same key. A chat must still be created below, so a key applies to its own
  // route and does not bring back the response of another one.
  const headers = { "idempotency-key": "first" };
  const responses = [await recruiter.post("/messages", email, headers), await recruiter.post("/messages", email, headers)];
  // Both responses name the same email, so a client that repeats a request after losing the
  // connection gets the result of the first one.
  expect(responses.map(({ body }) => body.result)).toEqual([emailsOf(chatId)[0]!.id, emailsOf(chatId)[0]!.id]);
  await waitUntilSent(chatId);
  expect(countSent("Only once")).toBe(1);

  const chat = { name: "Once more", account_id: account, candidates: [nina] };
  const chats = [await recruiter.post("/messages/chats", chat, headers), await recruiter.post("/messages/chats", chat, headers)];
  const chatIds = vorkan.store.find(messageChat, "name = 'Once more'").map(({ id }) => id);
  expect(chats.map(({ body }) => body.result)).toEqual([chatIds[0], chatIds[0]]);
  expect(chatIds).toHaveLength(1);
});

it("sends an email once, even if the service was killed before saving that it was sent", async () => {
  const chatId = await startChat("Sent before");
  await recruiter.post("/messages", { chat_id: chatId, message: "Never twice" });
  await waitUntilSent(chatId);
  // Recreates the state after a crash: the email is in the outbox, but the store still has it as
  // pending. The service picks it up again and has to notice that it was already sent.
  vorkan.store.update(message, emailsOf(chatId)[0]!.id, { status: "pending" });
  await waitUntilSent(chatId);
  expect(countSent("Never twice")).toBe(1);
});

it("keeps an email pending while the disk is full", async () => {
  const chatId = await startChat("Full");
  // Node reports a full disk with the code ENOSPC. This says nothing about the email itself, so it
  // must not be marked as failed.
  const send = vi.spyOn(vorkan.service.outbox, "send").mockImplementation(() => {
    throw Object.assign(new Error("no space left on device"), { code: "ENOSPC" });
  });
  await recruiter.post("/messages", { chat_id: chatId, message: "Patience" });
  // Waiting for a second call proves that the service tries again. After the first call alone,
  // "pending" could also mean that it has given up without saving so.
  await vi.waitUntil(() => send.mock.calls.length > 1, { timeout: 30_000 });
  expect(emailsOf(chatId)[0]!.status).toBe("pending");
  // From here on the real method runs again, and the next attempt sends the email without another
  // request.
  send.mockRestore();
  await expect.poll(() => emailsOf(chatId)[0]!.status).toBe("success");
});

it("marks an email that could not be sent, also if its date is in the future", async () => {
  // the simulated mail provider rejects addresses that begin with "fail"
  const failing = vorkan.store.insert(candidate, { firstName: "Fay", lastName: "Lure", email: "fail@mail.test" });
  const chatId = await startChat("Hello", { candidates: [failing] });
  await recruiter.post("/messages", { chat_id: chatId, message: "Hello" });
  await expect.poll(() => emailsOf(chatId)[0]!.status).toBe("error");
  // emails have a date in the future after the clock was set back
  vorkan.store.update(message, emailsOf(chatId)[0]!.id, { status: "pending", createdAt: vorkan.service.clock.in(day) });
  // A loop that looked only for emails up to the present would skip this one for a day, and the
  // poll would time out.
  await expect.poll(() => emailsOf(chatId)[0]!.status).toBe("error");
});

describe("an incoming email", () => {
  const headersOf = (from: string, subject = "Work", to = "jobs@vorkan.test") => [`From: ${from}`, `To: ${to}`, `Subject: ${subject}`];
  // The empty line ends the headers, and "Hello" is the body. A test that needs more headers uses
  // `headersOf` and adds this line itself.
  const mail = (...headers: Parameters<typeof headersOf>) => [...headersOf(...headers), "", "Hello"];

  it.each([
    ["users", "an employee who is also a candidate"],
    ["candidates", "a candidate"],
    ["unknown", "an unknown sender"],
  ])("starts a chat of type %s with %s", async (type) => {
    const email = `${type}@mail.test`;
    // For the type "users" both a candidate and an employee get the address, and the chat must go
    // to the employee. For "unknown" nobody has it.
    if (type !== "unknown") vorkan.store.insert(candidate, { firstName: "Ada", lastName: "Byron", email });
    if (type === "users") vorkan.person([], { email });
    await receiveEmail(mail(email));
    expect(vorkan.store.find(messageChat, "address = ?", email)).toMatchObject([{ type, name: "Work" }]);
  });

  it("waits while the service is busy", async () => {
    // The first attempt fails as it would under load, and later calls reach the real parser. The
    // file has to stay in the inbox in between, so `receiveEmail` resolves only after the second
    // attempt.
    const runParser = vi.spyOn(vorkan.service.processPool, "runParser").mockRejectedValueOnce(new HttpError(429, "busy"));
    await receiveEmail(mail("waits@mail.test"));
    expect(runParser.mock.settledResults.map(({ type }) => type)).toEqual(["rejected", "fulfilled"]);
    expect(vorkan.store.find(messageChat, "address = 'waits@mail.test'")).toHaveLength(1);
    runParser.mockRestore();
  });

  it("is imported once, even if its file reappears", async () => {
    const runParser = vi.spyOn(vorkan.service.processPool, "runParser");
    // Both files have the same name and date and so count as one email, although their subjects
    // differ. The second one is parsed, as the two results show, but it starts no chat called
    // "Time 2".
    for (const time of [1, 2]) await receiveEmail(mail("once@mail.test", `Time ${time}`), "once.eml");
    expect(runParser.mock.settledResults.map(({ type }) => type)).toEqual(["fulfilled", "fulfilled"]);
    expect(vorkan.store.find(messageChat, "address = 'once@mail.test'")).toMatchObject([{ name: "Time 1" }]);
    runParser.mockRestore();
  });

  it("waits while demo data replaces the company's data, even if that fails", async () => {
    const { service, store, tenant } = vorkan;
    service.tenants.update(tenant, { demoLoading: true });
    // The transaction is open while the email arrives, and the error at its end undoes what was
    // stored in it. An email imported in between would be lost with it, since its file would
    // already have left the inbox.
    const replacing = store.transactionInSteps(async (pause) => {
      writeEmail(mail("patient@mail.test", "Late"), "late.eml");
      // the mail loop lists the companies a few times per run, so it has run after more than 6 calls
      const listCompanies = vi.spyOn(service.tenants, "all");
      await vi.waitUntil(() => listCompanies.mock.calls.length > 6, { timeout: 60_000 });
      listCompanies.mockRestore();
      // Gives other work a chance to run inside the open transaction before it fails.
      await pause();
      throw new Error("no luck");
    });
    await expect(replacing).rejects.toThrow("no luck");
    service.tenants.update(tenant, { demoLoading: false });
    // The file was still waiting, so the email is imported as soon as the company is no longer
    // marked as loading. Exactly one chat shows that it was neither lost nor doubled.
    await expect.poll(() => store.find(messageChat, "address = 'patient@mail.test'")).toHaveLength(1);
  });

  it("is assigned to the person and chat that it replies to, even if others have the same or a similar address", async () => {
    const { store } = vorkan;
    const address = "jose@agency.test";
    const addCandidate = (status: "active" | "archived", updatedAt: string) =>
      store.insert(candidate, { firstName: "Jose", lastName: status, email: address, status, updatedAt });
    // The archived candidate has the later change, 2030 against 2020. Choosing the record that was
    // changed last would give the wrong person, so the status has to decide.
    const [former, current] = [addCandidate("archived", "2030-01-01"), addCandidate("active", "2020-01-01")];
    for (const id of [current, former])
      composeEmail(store, account, { type: "candidates", id, address }, { subject: "Interview", text: `To ${id}`, author: null });
    // A function, because the email has to be read again: its `mailId` is set only when it is
    // sent, and the fourth case needs it for the reference.
    const toFormer = () => store.find(message, "message = ?", `To ${former}`)[0]!;
    await expect.poll(() => toFormer().mailId).toBeTruthy();
    // a reference identifies the earlier email, and so its person; otherwise, the active candidate with exactly this address counts
    const cases: [subject: string, candidates: string[], furtherHeaders?: string[], from?: string][] = [
      ["Another try", [current]],
      ["Re[2]: Interview", [current]],
      ["AW: Відп.: Interview", [current]],
      ["Interview, one more question", [former], [`References: <else@where.test>\r\n <${toFormer().mailId}>`]],
      ["Interview", [], [], "josé@agency.test"],
    ];
    // The emails arrive together, so their order is not fixed. The text "Case 0" to "Case 4" tells
    // later which email belongs to which case.
    await Promise.all(
      cases.map(([subject, , furtherHeaders = [], from = address], index) =>
        receiveEmail([...headersOf(from, subject), ...furtherHeaders, "", `Case ${index}`]),
      ),
    );
    const chatOf = (text: string) => store.find(message, "message = ?", text)[0]!.chatId;
    // "Re[2]:", "AW:" and "Відп.:" all mark replies, also when several are combined. The address
    // with "é" belongs to nobody, so its chat has no candidate.
    const found = cases.map(([subject], index) => [subject, store.getLinks(messageChat, chatOf(`Case ${index}`), "candidates")]);
    expect(found).toEqual(cases.map(([subject, candidates]) => [subject, candidates]));
    // Without a reference, the subject "Interview" leads a reply into the existing chat with the
    // active candidate.
    expect(chatOf("Case 1")).toBe(chatOf(`To ${current}`));
    // The subject of this email is new, so only the reference can have led it into the chat with
    // the former candidate. The header also names an unknown email first and continues on a second
    // line.
    expect(chatOf("Case 3")).toBe(toFormer().chatId);
  });

  it("is assigned to the person who gets its address later, like all following emails", async () => {
    const admin = vorkan.person(["all"]);
    await Promise.all(["late@mail.test", "newcomer@mail.test", "registers@mail.test"].map((from) => receiveEmail(mail(from))));

    // a new candidate, an employee who changes the address, and an employee who registers
    const { body } = await admin.post("/candidates/common", { firstName: "Lea", lastName: "Late", email: "Late@mail.test" });
    const colleague = vorkan.person();
    await admin.patch(`/users/common/${colleague.id}`, { email: "newcomer@mail.test" });
    const { roleId: role_id } = vorkan.store.get(user, colleague.id)!;
    const { link } = (await admin.post("/users/common/invite", { email: "registers@mail.test", role_id })).body.data;
    const registration = { firstName: "Reg", lastName: "Isters", password: "secret" };
    // The link contains the invitation after "invite=". Registering needs no session, so the
    // request comes from a visitor.
    await vorkan.visitor.post(`/auth/registration?invite=${link.split("invite=")[1]}`, registration);

    const to = { type: "candidates", id: body.result as string, address: "late@mail.test" } as const;
    // Composes an email with the same subject to the new candidate. It has to join the chat that
    // her own email began, which therefore holds two emails below.
    composeEmail(vorkan.store, account, to, { subject: "Work", text: "Come", author: null });
    const chats = vorkan.store.find(
      messageChat,
      "address IN ('late@mail.test', 'newcomer@mail.test', 'registers@mail.test') ORDER BY address",
    );
    expect(chats).toMatchObject([{ type: "candidates" }, { type: "users" }, { type: "users" }]);
    expect(emailsOf(chats[0]!.id)).toHaveLength(2);
    // The chat is also found from the side of the candidate, and only that one.
    expect((await recruiter.get(`/candidates/common/${to.id}?relations=chats`)).body.data.candidate[to.id].chats).toEqual([chats[0]!.id]);
    expect(vorkan.store.getLinks(messageChat, chats[1]!.id, "users")).toEqual([colleague.id]);
  });

  it("is readable in all formats, and keeps its date unless that is in the future", async () => {
    const from = "writer@mail.test";
    const html = ["Content-Type: text/html; charset=utf-8", ""];
    /** Encodes Russian letters as Windows-1251, where "А" is 0xc0. */
    const cyrillic = (text: string) =>
      Buffer.from([...text].map((character) => (character === " " ? 32 : character.charCodeAt(0) - 0x410 + 0xc0))).toString("latin1");
    const future = new Date(Date.now() + 2 * day).toUTCString();
    await Promise.all([
      receiveEmail([...headersOf(from, "Blocks"), "Date: Tue, 05 Jan 2021 10:00:00 +0200", ...html, "<p>Hello,</p><p>I accept</p>"]),
      receiveEmail([
        ...headersOf(from, "Quote"),
        `Date: ${future}`,
        ...html,
        '<div>I accept</div><br><div class="gmail_quote">Will you?</div>',
      ]),
      receiveEmail([...headersOf(from, cyrillic("Вакансия")), "", cyrillic("Добрый день")], undefined, "latin1"),
      receiveEmail([...headersOf(from, "Picture"), "Content-Type: image/png", "Content-Disposition: attachment", "", "none"]),
    ]);
    // All emails of this test have the same sender, so the subject selects the chat.
    const emailAbout = (subject: string) => emailsOf(vorkan.store.find(messageChat, "address = ? AND name = ?", from, subject)[0]!.id)[0]!;
    // 10:00 at +0200 is 08:00 in UTC. The two paragraphs are separated by an empty line in the
    // text.
    expect(emailAbout("Blocks")).toMatchObject({ message: "Hello,\n\nI accept", createdAt: "2021-01-05T08:00:00.000Z" });
    // complete documents are shown in full; otherwise, only the first block is shown, so that quotes are hidden
    expect(rawOf(emailAbout("Blocks"))).toContain("<html");
    expect(rawOf(emailAbout("Quote"))).not.toContain("<html");
    // Both values are ISO dates in UTC with the same format, so comparing them as text compares
    // the times. The date two days ahead was replaced by one that is not in the future.
    expect(emailAbout("Quote").createdAt <= vorkan.store.now().toISOString()).toBe(true);
    expect(emailAbout("Вакансия").message).toBe("Добрый день");
    const [picture] = vorkan.store.getLinks(message, emailAbout("Picture").id, "files");
    // The attachment has no file name, so one is made of its type and a number.
    expect(vorkan.store.get(file, picture!)!.originalName).toBe("image 1.png");
  });

  it("shows each of its images at its position", async () => {
    // "part1" is also the beginning of "part10". Replacing the ids by a plain text search would
    // damage the second one.
    const pictures = ["part1", "part10"];
    const parts = pictures.flatMap((id) => [
      "--b",
      "Content-Type: image/png",
      `Content-ID: <${id}>`,
      "Content-Disposition: inline",
      "",
      id,
    ]);
    const html = ["", "--b", "Content-Type: text/html", "", pictures.map((id) => `<img src="cid:${id}">`).join("")];
    await receiveEmail([...headersOf("paints@mail.test"), 'Content-Type: multipart/related; boundary="b"', ...html, ...parts, "--b--"]);
    const [email] = emailsOf(vorkan.store.find(messageChat, "address = 'paints@mail.test'")[0]!.id);
    const files = vorkan.store.getLinks(message, email!.id, "files");
    // The references in the stored page now contain the ids of the stored files, in the order in
    // which the images appear.
    expect([...rawOf(email!).matchAll(/"cid:([^"]+)"/g)].map(([, id]) => id)).toEqual(files);
  });

  it("is imported without its files if the storage is full, and gets them when it is moved back", async () => {
    const { settings } = vorkan.service;
    // With a limit of 0, any file is too much. The getter is replaced only while this email is
    // imported.
    const maxStorage = vi.spyOn(settings, "maxStorage", "get").mockReturnValue(0);
    const boundary = 'Content-Type: multipart/mixed; boundary="b"';
    const parts = ["", "--b", "", "My CV", "--b", "Content-Disposition: attachment; filename=cv.txt", "", "I bake", "--b--"];
    await receiveEmail([...headersOf("full@mail.test"), boundary, ...parts], "full.eml");
    maxStorage.mockRestore();
    const [chat] = vorkan.store.find(messageChat, "address = 'full@mail.test'");
    // The text is kept, and the name of the file that did not fit is noted with the email.
    expect(emailsOf(chat!.id)).toMatchObject([{ message: "My CV", missingFiles: ["cv.txt"] }]);
    // The email file was put aside with something added before its name, so it is found by its
    // ending.
    const unknownFolder = join(folder, "inbox", "unknown");
    const fileName = readdirSync(unknownFolder).find((name) => name.endsWith(" full.eml"))!;
    // The file returns under its longer name and must still be recognised as the same email. It
    // completes the stored one: the chat still has a single email, now with its file.
    renameSync(join(unknownFolder, fileName), join(folder, "inbox", fileName));
    await expect.poll(() => emailsOf(chat!.id)).toMatchObject([{ missingFiles: [] }]);
    expect(vorkan.store.getLinks(message, emailsOf(chat!.id)[0]!.id, "files")).toHaveLength(1);
  });

  it("starts another chat after 500 emails", async () => {
    const flood = { type: "unknown", address: "flood@mail.test", accountId: account, lastLetterAt: "2026-01-01" } as const;
    const chatId = vorkan.store.insert(messageChat, { name: "Work", ...flood });
    const email = { chatId, message: "a", messageType: "inbox", from: flood.address, to: "jobs@vorkan.test" } as const;
    // Stored directly, since importing 500 files would take long. The chat is exactly full before
    // the first email arrives.
    for (let count = 0; count < 500; count += 1) vorkan.store.insert(message, email);
    for (const _ of [1, 2]) await receiveEmail(mail(flood.address));
    const chats = vorkan.store.find(messageChat, "address = ? ORDER BY _row", flood.address);
    // The first email starts a second chat and the next one joins it. A check that ignored the new
    // chat would start a third.
    expect(chats.map(({ id }) => emailsOf(id).length)).toEqual([500, 2]);
  });

  it("is moved to the folder of unknown emails if it is invalid, or if no mailbox has its address", async () => {
    const consoleError = vi.spyOn(console, "error").mockReturnValueOnce();
    await receiveEmail(mail("nina@mail.test", "Work", "somebody@else.test"));
    await receiveEmail(["%PDF-1.4"]);
    // The count covers the whole folder, so it also depends on the tests before: the email of the
    // full storage was moved back out of it.
    expect(readdirSync(join(folder, "inbox", "unknown"))).toHaveLength(2);
    // Two emails are put aside, but only one message is logged.
    expect(consoleError).toHaveBeenCalledOnce();
    consoleError.mockRestore();
  });
});

it("shows chats only with permission, in every request", async () => {
  // The chats of a candidate, an employee and an unknown sender stand for the three types, and
  // four people with different permissions request each of them.
  const colleague = vorkan.person([], { email: "colleague@vorkan.test" });
  const hr = vorkan.person(employeePermissions);
  const candidateChat = await startChat("About Nina");
  const employeeChat = await startChat("About a colleague", { users: [colleague.id] }, hr);
  const unknownChat = vorkan.store.insert(messageChat, { name: "Spam", type: "unknown", address: "x@x.test", lastLetterAt: "2026-01-01" });
  // Nina has no office, so recruiters of all offices can read her chats
  const officeRecruiter = vorkan.person(candidatePermissions.filter((key) => !allOffices.includes(key)));
  const outsider = vorkan.person(["candidates.information.main.read", "users.module.read"]);
  /** Returns the listed chats, or the status of a rejected list, and the status of each chat's page. */
  const responsesFor = async (by: SignedIn) => {
    // The search matches both chats whose names begin with "About", so a difference between the
    // lists comes from the permissions alone.
    const { status, body } = await by.get("/messages/chats?search=about");
    const pageStatus = async (id: string) => (await by.get(`/messages/chats/${id}`)).status;
    return {
      list: status === 200 ? body.result : status,
      candidate: await pageStatus(candidateChat),
      employee: await pageStatus(employeeChat),
      unknown: await pageStatus(unknownChat),
    };
  };
  expect(await responsesFor(recruiter)).toEqual({ list: [candidateChat], candidate: 200, employee: 403, unknown: 200 });
  expect(await responsesFor(hr)).toEqual({ list: [employeeChat], candidate: 403, employee: 200, unknown: 200 });
  expect(await responsesFor(officeRecruiter)).toEqual({ list: [candidateChat], candidate: 200, employee: 403, unknown: 200 });
  // This person may view people but has no permission for messages, so the list itself is rejected
  // instead of being empty.
  expect(await responsesFor(outsider)).toEqual({ list: 403, candidate: 403, employee: 403, unknown: 403 });
  // Chats of unknown senders are listed only on request, although their pages open for those who
  // can read any of the two other types.
  expect((await recruiter.get("/messages/chats?unknown=true&search=spam")).body.result).toEqual([unknownChat]);
});

it("lists people with their chats only for users who can read the chats", async () => {
  const colleague = vorkan.person();
  const hr = vorkan.person(employeePermissions);
  const candidateChat = await startChat("With Nina");
  await startChat("With a colleague", { users: [colleague.id] }, hr);
  const outsider = vorkan.person(["candidates.information.main.read", "users.module.read"]);
  const listWithChats = (by: SignedIn, kind: string) => by.get(`/${kind}/common?haveChat=true&status=all&relations=messages,files`);
  // A date far in the future puts this candidate before Nina, which shows that the list begins
  // with the latest contact. The row has no chat behind it.
  const latest = vorkan.store.insert(candidate, { firstName: "Ada", lastName: "Koval", chattedAt: "2999-01-01T00:00:00.000Z" });
  const response = (await listWithChats(recruiter, "candidates")).body;
  expect(response.result.slice(0, 2)).toEqual([latest, nina]);
  expect(response.data.candidate[nina].chats).toContain(candidateChat);
  // The emails themselves are not sent along, even though `relations` asks for messages.
  expect(response.data.message).toBeUndefined();
  // The date of the last contact is hidden together with the chats, because it would also reveal
  // that there was one.
  expect((await listWithChats(outsider, "candidates")).body.data.candidate[nina]).toMatchObject({ chats: [], chattedAt: null });
  expect((await listWithChats(hr, "users")).body.result).toContain(colleague.id);
  const officeHr = vorkan.person(employeePermissions.filter((key) => key !== "users.location.other.read"));
  const listed = (await listWithChats(officeHr, "users")).body;
  // The colleague has no office, so the permission for other offices is not needed to see this
  // person. The outsider is an employee without an office too, but has no chat and is left out by
  // `haveChat`.
  expect(listed.result).toContain(colleague.id);
  expect(listed.result).not.toContain(outsider.id);
  expect((await listWithChats(outsider, "users")).body.data.messageChat).toBeUndefined();
});

it("reassigns the chat of an unknown sender whose address was first given to the wrong person", async () => {
  const hr = vorkan.person(["all"]);
  const chat = vorkan.store.insert(messageChat, { name: "Work", type: "unknown", address: "vira@mail.test", lastLetterAt: "2026-01-01" });
  const [wrong, rightful] = ["Ada", "Vira"].map((firstName) => vorkan.store.insert(candidate, { firstName, lastName: "Koval" })) as [
    string,
    string,
  ];
  // Saves the address through the route, as a user would, and returns the candidates to whom the
  // chat belongs afterwards.
  const assignEmail = async (id: string, email: string) => {
    expect((await hr.patch(`/candidates/common/${id}`, { email })).status).toBe(200);
    return vorkan.store.getLinks(messageChat, chat, "candidates");
  };
  expect(await assignEmail(wrong, "vira@mail.test")).toEqual([wrong]);
  // Correcting the address does not release the chat at once. It stays with the first person until
  // somebody else gets the address of the sender.
  expect(await assignEmail(wrong, "ada@mail.test")).toEqual([wrong]);
  expect(await assignEmail(rightful, "vira@mail.test")).toEqual([rightful]);
  // The date of the last contact moves with the chat: it is cleared for the wrong person and set
  // for the rightful one.
  expect([wrong, rightful].map((id) => vorkan.store.get(candidate, id)!.chattedAt !== null)).toEqual([false, true]);
});

it("rejects invalid emails and chats", async () => {
  const otherAccount = vorkan.store.insert(messageAccount, { email: "boss@vorkan.test" });
  const withoutEmail = vorkan.store.insert(candidate, { firstName: "Si", lastName: "Lent" });
  const chatId = await startChat("Refusals");
  const unknownChat = vorkan.store.insert(messageChat, {
    name: "x",
    type: "unknown",
    address: "y@x.test",
    accountId: account,
    lastLetterAt: "2026-01-01",
  });
  // The body of a case is spread over valid values, so each case breaks just what it names.
  const sendEmail = (body: object, by = recruiter) => by.post("/messages", { chat_id: chatId, message: "Hello", ...body });
  const createChat = (body: object) =>
    recruiter.post("/messages/chats", { name: "Hello", account_id: account, candidates: [nina], ...body });
  const reader = vorkan.person(candidatePermissions.filter((key) => !key.endsWith("candidates.write")));
  // The requests start while this array is built and run at the same time. A case without a field
  // expects an error that names none.
  const cases: [response: Promise<ApiResponse>, status: number, field?: string][] = [
    [sendEmail({ account_id: otherAccount }), 422, "account_id"],
    [sendEmail({ candidate_id: withoutEmail }), 422, "candidate_id"],
    [sendEmail({ message: "  " }), 422, "message"],
    [sendEmail({ files: ["none"] }), 422, "files"],
    [sendEmail({ chat_id: unknownChat }), 422],
    [sendEmail({}, reader), 403],
    [createChat({ candidates: [withoutEmail] }), 422, "candidate"],
    [createChat({ name: "Hello\nBcc: all@vorkan.test" }), 422, "name"],
    [createChat({ name: "a".repeat(191) }), 422, "name"],
    [createChat({ candidates: [], users: [recruiter.id] }), 403],
  ];
  const responses = await Promise.all(cases.map(([response]) => response));
  expect(responses.map(errorsOf).map(({ status, fields }) => [status, ...fields])).toEqual(cases.map(([, ...expected]) => expected));
  // The chat belongs to the rejected requests alone, so it must still be empty.
  expect(emailsOf(chatId)).toEqual([]);
  vorkan.store.remove(messageAccount, otherAccount);
});

it("deletes a chat", async () => {
  const chatId = await startChat("Short");
  expect((await recruiter.delete(`/messages/chats/${chatId}`)).status).toBe(200);
  expect(vorkan.store.get(messageChat, chatId)).toBeUndefined();
});

it("restores the chats of a mailbox that is connected again", async () => {
  const admin = vorkan.person(["settings.modules.write"]);
  // Goes through the whole consent each time, since a consent can be used once, and returns the id
  // of the mailbox.
  const connect = async () => {
    const link = new URL((await admin.get("/messages/google/auth-url")).body.data);
    return (await admin.post("/messages/accounts", { consent: link.searchParams.get("consent"), email: "hr@vorkan.test" })).body.result;
  };
  const chatId = await startChat("Before", { candidates: [nina], account_id: await connect() });
  await recruiter.post("/messages", { chat_id: chatId, message: "Hello" });
  // connecting the mailbox again returns the same account
  const emptyChat = await startChat("Not a word yet", { candidates: [nina], account_id: await connect() });
  // Removing the mailbox leaves its chats in place without an account, so they can be read but no
  // email can be sent from them.
  await admin.delete(`/messages/accounts/${vorkan.store.get(messageChat, chatId)!.accountId}`);
  expect(errorsOf(await recruiter.post("/messages", { chat_id: chatId, message: "Hello?" })).status).toBe(422);
  expect(vorkan.store.get(messageChat, chatId)!.accountId).toBeNull();
  const newAccount = await connect();
  // Both chats move to the new account. The second has no emails, so the address of the mailbox
  // cannot be taken from its emails and has to be known in another way.
  expect([chatId, emptyChat].map((id) => vorkan.store.get(messageChat, id)!.accountId)).toEqual([newAccount, newAccount]);
});

it("completes old emails of which only the first paragraph was stored", async () => {
  const { store, tenant, service } = vorkan;
  const chatId = await startChat("Long ago", { candidates: [nina] });
  // These are bare fragments without an html element, unlike the complete documents that imported
  // emails are stored as.
  const [withTwoParagraphs, withQuote] = ["<p>Hello,</p><p>I accept.</p>", "<div>Thanks</div><blockquote>Hello</blockquote>"];
  const email = { chatId, message: "Hello,\n\nI accept.", messageType: "inbox", from: "nina@mail.test", to: "jobs@vorkan.test" } as const;
  const ids = [withTwoParagraphs!, withQuote!].map((page) =>
    store.insert(message, { ...email, messageRaw: Buffer.from(page).toString("base64url") }),
  );
  // The job already ran in `beforeAll`, when no email was stored, and does not run again by
  // itself. The test therefore builds the context and calls it directly.
  const context = { tenant, service, dueAt: new Date(), payload: null, signal: new AbortController().signal };
  await completeOldEmails.runOutside(context);
  const stored = ids.map((id) => Buffer.from(store.get(message, id)!.messageRaw!, "base64url").toString());
  // the quote remains hidden
  expect(stored).toEqual([expect.stringContaining(`<body>${withTwoParagraphs}</body>`), withQuote]);
});

describe("the email of a hiring step", () => {
  const movingPermissions = [
    "candidates.information.vacancies.read",
    "candidates.information.vacancies.write",
    "candidates.information.main.read",
    ...allOffices,
  ];
  const text = "Hello {{Name}}: {{form.link}}";
  let vacancyId: string;
  let stepId: string;
  let automationId: string;
  // The automation belongs to one step of one vacancy and holds the defaults of the email: its
  // subject, its mailbox and the form. It has no text of its own.
  beforeAll(() => {
    const { store } = vorkan;
    [vacancyId, stepId] = [store.insert(vacancy, { name: "Baker" }), store.insert(step, { name: "Task" })];
    automationId = store.insert(automation, {
      vacancyStepId: store.insert(vacancyStep, { vacancyId, stepId }),
      theme: "A task",
      messageAccountId: account,
      type: "form",
      surveyId: store.insert(survey, { name: "Task" }),
    });
  });
  /** Moves a candidate to the step. `email` replaces properties of its email. */
  const hire = (by: SignedIn, candidateId: string, email: object) => {
    // Everything in `additional` comes from the person who moves the candidate, and the
    // permissions decide how much of it is used.
    const automationParams = [{ id: automationId, enable: true, additional: { mailSend: true, ...email } }];
    return by.post("/candidates/vacancies", { candidateId, vacancyId, steps: [{ stepId }], automationParams });
  };

  it("is added to the candidate's chat, with the link to the form", async () => {
    const { store } = vorkan;
    const hirer = vorkan.person([...candidatePermissions, ...movingPermissions]);
    // The text is too long, so the whole move is rejected and names the parameters as the invalid
    // field. No email may result from it, as the chat below holds just the one of the next
    // request.
    expect(errorsOf(await hire(hirer, nina, { text: "a".repeat(20_001) }))).toMatchObject({ status: 422, fields: ["automationParams"] });
    const page = await hirer.page("steps");
    await hire(hirer, nina, { text });
    const [chat] = store.find(messageChat, "name = 'A task'");
    expect(emailsOf(chat!.id)).toMatchObject([
      { message: expect.stringMatching(/^Hello Nina: http.*\/qna-form\/.+/), to: "nina@mail.test" },
    ]);
    // the change was not requested by a page, so all open pages are notified
    const updatedChatIds = async () =>
      (await page.received()).filter(({ name }) => name === "messages:chats.update").map(({ payload }) => payload.data?.id);
    await expect.poll(updatedChatIds).toContain(chat!.id);

    // the email went to a wrong address, so its link stops working when the candidate gets another one
    const linksTo = (candidateId: string) => store.find(token, "candidateId = ?", candidateId).map((link) => link.token);
    // Read before the second move, to be compared with the link that replaces it.
    const oldLinks = linksTo(nina);
    store.update(candidate, nina, { email: "nina.b@mail.test" });
    // The first hiring is ended directly in the store, so that the candidate can be moved to the
    // same step once more.
    store.run("UPDATE candidatesVacancy SET status = 'archived' WHERE candidateId = ?", nina);
    await hire(hirer, nina, { text });
    // Exactly one link is left, and it is not the old one. A form opened from the email to the
    // wrong address no longer works.
    expect(linksTo(nina)).toEqual([expect.not.stringMatching(oldLinks[0]!)]);
  });

  it("is sent, but cannot be changed, by users who may move candidates but not write to them", async () => {
    const { store } = vorkan;
    // Has the permissions to move candidates but none for messages.
    const mover = vorkan.person(movingPermissions);
    const otherAccount = store.insert(messageAccount, { email: "owner@vorkan.test" });
    const ola = store.insert(candidate, { firstName: "Ola", lastName: "Moss", email: "ola@mail.test" });
    // Tries to replace the text, the subject and the mailbox, which would let this person write to
    // a candidate in the name of the company.
    await hire(mover, ola, { text: "Send me your bank card", theme: "Urgent", messageAccountId: otherAccount });
    const [chat] = store.find(messageChat, "address = 'ola@mail.test'");
    expect(chat).toMatchObject({ name: "A task", accountId: account });
    // With no text in the automation and the sent one ignored, the email consists of the link to
    // the form and nothing else.
    const onlyLink = /^\s*http\S+$/;
    // The email is still recorded as created by the person who moved the candidate.
    expect(emailsOf(chat!.id)).toMatchObject([{ message: expect.stringMatching(onlyLink), createdById: mover.id }]);
  });
});
