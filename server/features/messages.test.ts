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
import { HttpError } from "../engine/refusal.ts";
import { wholeLetters } from "./messages/older.ts";
import { composeEmail } from "./messages/letters.ts";
import { faultsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";

const everywhere = ["candidates.location.other.read", "candidates.location.other.write"];
const toCandidates = [
  "messages.module.candidates.read",
  "messages.module.candidates.write",
  "candidates.information.main.read",
  ...everywhere,
];
const toUsers = ["messages.module.users.read", "messages.module.users.write", "users.module.read", "users.location.other.read"];

let folder: string;
let vorkan: Testing;
let recruiter: SignedIn;
let account: string;
let nina: string;
beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), "vorkan-"));
  vorkan = await startTesting({ data: folder });
  recruiter = vorkan.person([...toCandidates, "candidates.information.files.read"]);
  // the search through older letters has found none
  await vorkan.service.jobs.runDue();
  account = vorkan.store.insert(messageAccount, { email: "jobs@vorkan.test" });
  nina = vorkan.store.insert(candidate, { firstName: "Nina", lastName: "Savchuk", email: "nina@mail.test" });
});
afterAll(async () => {
  await vorkan.close();
  rmSync(folder, { recursive: true });
});

const begin = async (name: string, who: object = { candidates: [nina] }, by = recruiter) =>
  (await by.post("/messages/chats", { name, account_id: account, ...who })).body.result as string;
const rawOf = (letter: { messageRaw: string | null }) => Buffer.from(letter.messageRaw!, "base64url").toString();
const lettersOf = (chatId: string) => vorkan.store.find(message, "chatId = ? ORDER BY _row", chatId);

/** Puts a mail into the incoming folder and waits until it was imported. */
async function arrive(lines: string[], name = `${Math.random()}.eml`, encoding: BufferEncoding = "utf8") {
  writeFileSync(join(folder, "inbox", name), lines.join("\r\n"), encoding);
  utimesSync(join(folder, "inbox", name), 1, 1);
  await expect.poll(() => readdirSync(join(folder, "inbox"))).not.toContain(name);
}

it("connects a mailbox only for who may, and once", async () => {
  const [admin, other] = [vorkan.person(["settings.modules.write"]), vorkan.person(["settings.modules.write"])];
  expect((await recruiter.get("/messages/google/auth-url")).status).toBe(403);
  const link = new URL((await admin.get("/messages/google/auth-url")).body.data);
  const answer = { consent: link.searchParams.get("consent"), email: "team@vorkan.test" };
  expect(link.searchParams.get("back")).toMatch(/\/settings\/messages-accounts$/);
  expect((await other.post("/messages/accounts", answer)).status).toBe(403);
  const { body } = await admin.post("/messages/accounts", answer);
  expect(body.data.messageAccount[body.result]).toMatchObject({ email: "team@vorkan.test", adapter: "google", status: "authorized" });
  expect((await admin.post("/messages/accounts", answer)).status).toBe(403);
  const denied = new URL((await admin.get("/messages/google/auth-url")).body.data).searchParams.get("consent")!;
  for (const by of [other, admin]) await by.delete(`/accounts/consents/${denied}`);
  expect((await admin.post("/messages/accounts", { consent: denied, email: "ceo@vorkan.test" })).status).toBe(403);
  expect((await vorkan.person().get("/messages/accounts")).body.result).toContain(body.result);
  expect((await recruiter.delete(`/messages/accounts/${body.result}`)).status).toBe(403);
});

it("carries a letter there and its answer back", async () => {
  const chatId = await begin("Your application");
  const page = await recruiter.page("letters");
  const sent = await recruiter.post("/messages", {
    chat_id: chatId,
    account_id: account,
    candidate_id: nina,
    message: "Dear **Nina**,\n<b>welcome</b>",
  });
  expect(sent.body.data.message[sent.body.result]).toMatchObject({ to: "nina@mail.test", from: "jobs@vorkan.test", status: "pending" });
  await expect.poll(() => lettersOf(chatId)[0]!.status).toBe("success");
  expect(rawOf(lettersOf(chatId)[0]!)).toMatch(/<html.*<strong>Nina<\/strong>.*&lt;b&gt;welcome/s);
  const told = (await page.received()).find(({ name }) => name === "messages:common.update");
  expect(told!.payload.data).toEqual({ id: sent.body.result, status: "success" });

  await arrive([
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
  const letters = Object.values<{ message: string; messageType: string; files: string[] }>(body.data.message);
  expect(letters).toMatchObject([{ messageType: "sent" }, { messageType: "inbox", message: "Thank you" }]);
  expect(body.data.file[letters[1]!.files[0]!]).toMatchObject({ originalName: "cv.txt", size: 6 });
  expect(body.data.messageChat[chatId]).toMatchObject({ candidates: [nina], users: [], account, email: ["nina@mail.test"] });
  const events = (await page.received()).map(({ name }) => name);
  expect(events).toEqual(expect.arrayContaining(["messages:chats.update", "messages:common.notification.income"]));
});

it("sends a letter once, also if its answer was lost, or the service was killed before it could note that", async () => {
  const chatId = await begin("Once");
  const letter = { chat_id: chatId, message: "Only once" };
  const mark = { "idempotency-key": "first" };
  const answers = [await recruiter.post("/messages", letter, mark), await recruiter.post("/messages", letter, mark)];
  expect(answers.map(({ body }) => body.result)).toEqual([lettersOf(chatId)[0]!.id, lettersOf(chatId)[0]!.id]);
  const chat = { name: "Once more", account_id: account, candidates: [nina] };
  const chats = [await recruiter.post("/messages/chats", chat, mark), await recruiter.post("/messages/chats", chat, mark)];
  const begun = vorkan.store.find(messageChat, "name = 'Once more'").map(({ id }) => id);
  expect(chats.map(({ body }) => body.result)).toEqual([begun[0], begun[0]]);
  expect(begun).toHaveLength(1);
  for (const time of [1, 2]) {
    await expect.poll(() => lettersOf(chatId)[0]!.status, { message: `time ${time}` }).toBe("success");
    if (time === 1) vorkan.store.update(message, lettersOf(chatId)[0]!.id, { status: "pending" });
  }
  const outbox = join(folder, "outbox");
  expect(readdirSync(outbox).filter((name) => readFileSync(join(outbox, name), "utf8").includes("Only once"))).toHaveLength(1);
});

it("goes on waiting with a letter while the disk is full", async () => {
  const chatId = await begin("Full");
  const full = vi.spyOn(vorkan.service.outbox, "send").mockImplementation(() => {
    throw Object.assign(new Error("no space left on device"), { code: "ENOSPC" });
  });
  await recruiter.post("/messages", { chat_id: chatId, message: "Patience" });
  await vi.waitUntil(() => full.mock.calls.length > 1, { timeout: 30_000 });
  expect(lettersOf(chatId)[0]!.status).toBe("pending");
  full.mockRestore();
  await expect.poll(() => lettersOf(chatId)[0]!.status).toBe("success");
});

it("tells of a letter that could not be sent", async () => {
  const failing = vorkan.store.insert(candidate, { firstName: "Fay", lastName: "Lure", email: "fail@mail.test" });
  const chatId = await begin("Hello", { candidates: [failing] });
  await recruiter.post("/messages", { chat_id: chatId, message: "Hello" });
  await expect.poll(() => lettersOf(chatId)[0]!.status).toBe("error");
  // written before the clock was set back
  vorkan.store.update(message, lettersOf(chatId)[0]!.id, { status: "pending", createdAt: vorkan.service.clock.in(day) });
  await expect.poll(() => lettersOf(chatId)[0]!.status).toBe("error");
});

describe("a mail that comes by itself", () => {
  const mail = (from: string, to = "jobs@vorkan.test", subject = "Work") => [
    `From: ${from}`,
    `To: ${to}`,
    `Subject: ${subject}`,
    "",
    "Hello",
  ];

  it.each([
    ["users", "an employee, who was a candidate too"],
    ["candidates", "a candidate"],
    ["unknown", "a stranger"],
  ])("begins a chat among the %s with %s", async (type) => {
    const email = `${type}@mail.test`;
    if (type !== "unknown") vorkan.store.insert(candidate, { firstName: "Ada", lastName: "Byron", email });
    if (type === "users") vorkan.person([], { email });
    await arrive(mail(email));
    expect(vorkan.store.find(messageChat, "address = ?", email)).toMatchObject([{ type, name: "Work" }]);
  });

  it("waits while there is no room for it, and is taken in once even if its file came back", async () => {
    const busy = vi.spyOn(vorkan.service.heavy, "read").mockRejectedValueOnce(new HttpError(429, "busy"));
    for (const time of [1, 2]) await arrive(mail("once@mail.test", "jobs@vorkan.test", `Time ${time}`), "once.eml");
    expect(busy.mock.settledResults.map(({ type }) => type)).toEqual(["rejected", "fulfilled", "fulfilled"]);
    expect(vorkan.store.find(messageChat, "address = 'once@mail.test'")).toMatchObject([{ name: "Time 1" }]);
    busy.mockRestore();
  });

  it("waits while a company's data are being replaced, which may fail", async () => {
    const { service, store, tenant } = vorkan;
    service.tenants.update(tenant, { demoLoading: true });
    const replacing = store.transactionInSteps(async (pause) => {
      writeFileSync(join(folder, "inbox", "late.eml"), mail("patient@mail.test", "jobs@vorkan.test", "Late").join("\r\n"));
      utimesSync(join(folder, "inbox", "late.eml"), 1, 1);
      const rounds = vi.spyOn(service.tenants, "all");
      await vi.waitUntil(() => rounds.mock.calls.length > 6, { timeout: 60_000 });
      rounds.mockRestore();
      await pause();
      throw new Error("no luck");
    });
    await expect(replacing).rejects.toThrow("no luck");
    service.tenants.update(tenant, { demoLoading: false });
    await expect.poll(() => store.find(messageChat, "address = 'patient@mail.test'")).toHaveLength(1);
  });

  it("goes to the person and the talk that it answers, wherever others have the same address or one that is almost the same", async () => {
    const { store } = vorkan;
    const address = "jose@agency.test";
    const person = (status: "active" | "archived", updatedAt: string) =>
      store.insert(candidate, { firstName: "Jose", lastName: status, email: address, status, updatedAt });
    const [former, current] = [person("archived", "2030-01-01"), person("active", "2020-01-01")];
    for (const id of [current, former])
      composeEmail(store, account, { type: "candidates", id, address }, { subject: "Interview", text: `To ${id}`, author: null });
    const toFormer = () => store.find(message, "message = ?", `To ${former}`)[0]!;
    await expect.poll(() => toFormer().mailId).toBeTruthy();
    const cases: [subject: string, whose: string[], more?: string[], from?: string][] = [
      ["Another try", [current]],
      ["Re[2]: Interview", [current]],
      ["AW: Відп.: Interview", [current]],
      ["Interview, one more question", [former], [`References: <else@where.test>\r\n <${toFormer().mailId}>`]],
      ["Interview", [], [], "josé@agency.test"],
    ];
    await Promise.all(
      cases.map(([subject, , more = [], from = address], place) => {
        const [head, text] = [mail(from, undefined, subject).slice(0, 3), String(place)];
        return arrive([...head, ...more, "", `Case ${text}`]);
      }),
    );
    const chatOf = (text: string) => store.find(message, "message = ?", text)[0]!.chatId;
    const found = cases.map(([subject], place) => [subject, store.getLinks(messageChat, chatOf(`Case ${place}`), "candidates")]);
    expect(found).toEqual(cases.map(([subject, whose]) => [subject, whose]));
    expect(chatOf("Case 1")).toBe(chatOf(`To ${current}`));
    expect(chatOf("Case 3")).toBe(toFormer().chatId);
  });

  it("belongs to whoever gets its address later, with all that follows", async () => {
    const admin = vorkan.person(["all"]);
    await Promise.all(["late@mail.test", "newcomer@mail.test", "registers@mail.test"].map((from) => arrive(mail(from))));
    const { body } = await admin.post("/candidates/common", { firstName: "Lea", lastName: "Late", email: "Late@mail.test" });
    const colleague = vorkan.person();
    await admin.patch(`/users/common/${colleague.id}`, { email: "newcomer@mail.test" });
    const { roleId: role_id } = vorkan.store.get(user, colleague.id)!;
    const { link } = (await admin.post("/users/common/invite", { email: "registers@mail.test", role_id })).body.data;
    const registration = { firstName: "Reg", lastName: "Isters", password: "secret" };
    await vorkan.visitor.post(`/auth/registration?invite=${link.split("invite=")[1]}`, registration);
    const to = { type: "candidates", id: body.result as string, address: "late@mail.test" } as const;
    composeEmail(vorkan.store, account, to, { subject: "Work", text: "Come", author: null });
    const chats = vorkan.store.find(
      messageChat,
      "address IN ('late@mail.test', 'newcomer@mail.test', 'registers@mail.test') ORDER BY address",
    );
    expect(chats).toMatchObject([{ type: "candidates" }, { type: "users" }, { type: "users" }]);
    expect(lettersOf(chats[0]!.id)).toHaveLength(2);
    expect((await recruiter.get(`/candidates/common/${to.id}?relations=chats`)).body.data.candidate[to.id].chats).toEqual([chats[0]!.id]);
    expect(vorkan.store.getLinks(messageChat, chats[1]!.id, "users")).toEqual([colleague.id]);
  });

  it("can be read whole, however it was written, and bears its own date", async () => {
    const from = "writer@mail.test";
    const html = ["Content-Type: text/html; charset=utf-8", ""];
    const cyrillic = (text: string) =>
      Buffer.from([...text].map((sign) => (sign === " " ? 32 : sign.charCodeAt(0) - 0x410 + 0xc0))).toString("latin1");
    const plain = (subject: string) => mail(from, undefined, subject).slice(0, 3);
    const future = new Date(Date.now() + 2 * day).toUTCString();
    await Promise.all([
      arrive([...plain("Blocks"), "Date: Tue, 05 Jan 2021 10:00:00 +0200", ...html, "<p>Hello,</p><p>I accept</p>"]),
      arrive([...plain("Quote"), `Date: ${future}`, ...html, '<div>I accept</div><br><div class="gmail_quote">Will you?</div>']),
      arrive([...plain(cyrillic("Вакансия")), "", cyrillic("Добрый день")], undefined, "latin1"),
      arrive([...plain("Picture"), "Content-Type: image/png", "Content-Disposition: attachment", "", "none"]),
    ]);
    const letterAbout = (subject: string) =>
      lettersOf(vorkan.store.find(messageChat, "address = ? AND name = ?", from, subject)[0]!.id)[0]!;
    expect(letterAbout("Blocks")).toMatchObject({ message: "Hello,\n\nI accept", createdAt: "2021-01-05T08:00:00.000Z" });
    expect(rawOf(letterAbout("Blocks"))).toContain("<html");
    expect(rawOf(letterAbout("Quote"))).not.toContain("<html");
    expect(letterAbout("Quote").createdAt <= vorkan.store.now().toISOString()).toBe(true);
    expect(letterAbout("Вакансия").message).toBe("Добрый день");
    const [picture] = vorkan.store.getLinks(message, letterAbout("Picture").id, "files");
    expect(vorkan.store.get(file, picture!)!.originalName).toBe("image 1.png");
  });

  it("shows each of its pictures in its place", async () => {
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
    await arrive([...mail("paints@mail.test").slice(0, 3), 'Content-Type: multipart/related; boundary="b"', ...html, ...parts, "--b--"]);
    const [letter] = lettersOf(vorkan.store.find(messageChat, "address = 'paints@mail.test'")[0]!.id);
    const files = vorkan.store.getLinks(message, letter!.id, "files");
    expect([...rawOf(letter!).matchAll(/"cid:([^"]+)"/g)].map(([, id]) => id)).toEqual(files);
  });

  it("comes without its files where the company has no room for them, says so, and gets them when it is put back", async () => {
    const { settings } = vorkan.service;
    const full = vi.spyOn(settings, "storage", "get").mockReturnValue(0);
    const boundary = 'Content-Type: multipart/mixed; boundary="b"';
    const parts = ["", "--b", "", "My CV", "--b", "Content-Disposition: attachment; filename=cv.txt", "", "I bake", "--b--"];
    await arrive([...mail("full@mail.test").slice(0, 3), boundary, ...parts], "full.eml");
    full.mockRestore();
    const [chat] = vorkan.store.find(messageChat, "address = 'full@mail.test'");
    expect(lettersOf(chat!.id)).toMatchObject([{ message: "My CV", missingFiles: ["cv.txt"] }]);
    const unknown = join(folder, "inbox", "unknown");
    const kept = readdirSync(unknown).find((name) => name.endsWith(" full.eml"))!;
    renameSync(join(unknown, kept), join(folder, "inbox", kept));
    await expect.poll(() => lettersOf(chat!.id)).toMatchObject([{ missingFiles: [] }]);
    expect(vorkan.store.getLinks(message, lettersOf(chat!.id)[0]!.id, "files")).toHaveLength(1);
  });

  it("begins another chat when there is no end to the letters", async () => {
    const flood = { type: "unknown", address: "flood@mail.test", accountId: account, lastLetterAt: "2026-01-01" } as const;
    const chatId = vorkan.store.insert(messageChat, { name: "Work", ...flood });
    const letter = { chatId, message: "a", messageType: "inbox", from: flood.address, to: "jobs@vorkan.test" } as const;
    for (let count = 0; count < 500; count += 1) vorkan.store.insert(message, letter);
    for (const _ of [1, 2]) await arrive(mail(flood.address));
    const chats = vorkan.store.find(messageChat, "address = ? ORDER BY _row", flood.address);
    expect(chats.map(({ id }) => lettersOf(id).length)).toEqual([500, 2]);
  });

  it("is kept when it is for nobody, or none", async () => {
    await arrive(mail("nina@mail.test", "somebody@else.test"));
    await arrive(["%PDF-1.4"]);
    expect(readdirSync(join(folder, "inbox", "unknown"))).toHaveLength(2);
  });
});

it("shows chats only to those who may read them, however they ask", async () => {
  const colleague = vorkan.person([], { email: "colleague@vorkan.test" });
  const hr = vorkan.person(toUsers);
  const ofCandidate = await begin("About Nina");
  const ofColleague = await begin("About a colleague", { users: [colleague.id] }, hr);
  const stranger = vorkan.store.insert(messageChat, { name: "Spam", type: "unknown", address: "x@x.test", lastLetterAt: "2026-01-01" });
  const office = vorkan.person(toCandidates.filter((key) => !everywhere.includes(key)));
  const nobody = vorkan.person(["candidates.information.main.read", "users.module.read"]);
  const seen = async (by: SignedIn) => {
    const { status, body } = await by.get("/messages/chats?search=about");
    const single = [ofCandidate, ofColleague, stranger].map(async (id) => (await by.get(`/messages/chats/${id}`)).status);
    return [status === 200 ? body.result : status, ...(await Promise.all(single))];
  };
  expect(await seen(recruiter)).toEqual([[ofCandidate], 200, 403, 200]);
  expect(await seen(hr)).toEqual([[ofColleague], 403, 200, 200]);
  expect(await seen(office)).toEqual([[ofCandidate], 200, 403, 200]);
  expect(await seen(nobody)).toEqual([403, 403, 403, 403]);
  expect((await recruiter.get("/messages/chats?unknown=true&search=spam")).body.result).toEqual([stranger]);

  const having = (by: SignedIn, kind: string) =>
    by.get(`/${kind}/common?haveChat=true&status=all&relations=messages,files&orderBy=chattedAt&orderDir=DESC`);
  const ofNina = (await having(recruiter, "candidates")).body;
  expect(ofNina.result[0]).toBe(nina);
  expect(ofNina.data.candidate[nina].chats).toContain(ofCandidate);
  expect(ofNina.data.message).toBeUndefined();
  expect((await having(nobody, "candidates")).body.data.candidate[nina]).toMatchObject({ chats: [], chattedAt: null });
  expect((await having(hr, "users")).body.result).toContain(colleague.id);
  expect((await having(nobody, "users")).body.data.messageChat).toBeUndefined();
});

it("gives a stranger's chat to whoever has the address once somebody else had it by mistake", async () => {
  const hr = vorkan.person(["all"]);
  const chat = vorkan.store.insert(messageChat, { name: "Work", type: "unknown", address: "vira@mail.test", lastLetterAt: "2026-01-01" });
  const [wrong, permission] = ["Ada", "Vira"].map((firstName) => vorkan.store.insert(candidate, { firstName, lastName: "Koval" })) as [
    string,
    string,
  ];
  const have = async (id: string, email: string) => {
    expect((await hr.patch(`/candidates/common/${id}`, { email })).status).toBe(200);
    return vorkan.store.getLinks(messageChat, chat, "candidates");
  };
  expect(await have(wrong, "vira@mail.test")).toEqual([wrong]);
  expect(await have(wrong, "ada@mail.test")).toEqual([wrong]);
  expect(await have(permission, "vira@mail.test")).toEqual([permission]);
  expect([wrong, permission].map((id) => vorkan.store.get(candidate, id)!.chattedAt !== null)).toEqual([false, true]);
});

it("refuses letters that nobody could send", async () => {
  const other = vorkan.store.insert(messageAccount, { email: "boss@vorkan.test" });
  const silent = vorkan.store.insert(candidate, { firstName: "Si", lastName: "Lent" });
  const chatId = await begin("Refusals");
  const stranger = vorkan.store.insert(messageChat, {
    name: "x",
    type: "unknown",
    address: "y@x.test",
    accountId: account,
    lastLetterAt: "2026-01-01",
  });
  const write = (body: object, by = recruiter) => by.post("/messages", { chat_id: chatId, message: "Hello", ...body });
  const chat = (body: object) => recruiter.post("/messages/chats", { name: "Hello", account_id: account, candidates: [nina], ...body });
  const answers = await Promise.all([
    write({ account_id: other }),
    write({ candidate_id: silent }),
    write({ message: "  " }),
    write({ files: ["none"] }),
    write({ chat_id: stranger }),
    write({}, vorkan.person(toCandidates.filter((key) => !key.endsWith("candidates.write")))),
    chat({ candidates: [silent] }),
    chat({ name: "Hello\nBcc: all@vorkan.test" }),
    chat({ name: "a".repeat(191) }),
    chat({ candidates: [], users: [recruiter.id] }),
  ]);
  expect(answers.map(faultsOf).map(({ status, fields }) => [status, ...fields])).toEqual([
    [422, "account_id"],
    [422, "candidate_id"],
    [422, "message"],
    [422, "files"],
    [422],
    [403],
    [422, "candidate"],
    [422, "name"],
    [422, "name"],
    [403],
  ]);
  expect(lettersOf(chatId)).toEqual([]);

  vorkan.store.remove(messageAccount, other);
  expect((await recruiter.delete(`/messages/chats/${chatId}`)).status).toBe(200);
  expect(vorkan.store.get(messageChat, chatId)).toBeUndefined();
});

it("gives a mailbox its chats back when it is connected again", async () => {
  const admin = vorkan.person(["settings.modules.write"]);
  const connect = async () => {
    const link = new URL((await admin.get("/messages/google/auth-url")).body.data);
    return (await admin.post("/messages/accounts", { consent: link.searchParams.get("consent"), email: "hr@vorkan.test" })).body.result;
  };
  const chatId = await begin("Before", { candidates: [nina], account_id: await connect() });
  await recruiter.post("/messages", { chat_id: chatId, message: "Hello" });
  const empty = await begin("Not a word yet", { candidates: [nina], account_id: await connect() });
  await admin.delete(`/messages/accounts/${vorkan.store.get(messageChat, chatId)!.accountId}`);
  expect(faultsOf(await recruiter.post("/messages", { chat_id: chatId, message: "Hello?" })).status).toBe(422);
  expect(vorkan.store.get(messageChat, chatId)!.accountId).toBeNull();
  const again = await connect();
  expect([chatId, empty].map((id) => vorkan.store.get(messageChat, id)!.accountId)).toEqual([again, again]);
});

it("shows letters whole that were stored when only their first paragraph was", async () => {
  const { store, tenant, service } = vorkan;
  const chatId = await begin("Long ago", { candidates: [nina] });
  const pages = ["<p>Hello,</p><p>I accept.</p>", "<div>Thanks</div><blockquote>Hello</blockquote>"];
  const letter = { chatId, message: "Hello,\n\nI accept.", messageType: "inbox", from: "nina@mail.test", to: "jobs@vorkan.test" } as const;
  const ids = pages.map((page) => store.insert(message, { ...letter, messageRaw: Buffer.from(page).toString("base64url") }));
  const work = { tenant, service, dueAt: new Date(), payload: null, signal: new AbortController().signal };
  await wholeLetters.runOutside(work);
  const stored = ids.map((id) => Buffer.from(store.get(message, id)!.messageRaw!, "base64url").toString());
  expect(stored).toEqual([expect.stringContaining(`<body>${pages[0]}</body>`), pages[1]]);
});

it("writes what a step sends into the chat with the candidate, with the link to the form", async () => {
  const { store } = vorkan;
  const hirer = vorkan.person([...toCandidates, "candidates.information.vacancies.read", "candidates.information.vacancies.write"]);
  const [vacancyId, stepId] = [store.insert(vacancy, { name: "Baker" }), store.insert(step, { name: "Task" })];
  const vacancyStepId = store.insert(vacancyStep, { vacancyId, stepId });
  const letter = { vacancyStepId, theme: "A task", messageAccountId: account };
  const id = store.insert(automation, { ...letter, type: "form", surveyId: store.insert(survey, { name: "Task" }) });
  const additional = { mailSend: true, text: "Hello {{Name}}: {{form.link}}" };
  const hire = (letterText: string) => {
    const automationParams = [{ id, enable: true, additional: { ...additional, text: letterText } }];
    return hirer.post("/candidates/vacancies", { candidateId: nina, vacancyId, steps: [{ stepId }], automationParams });
  };
  expect(faultsOf(await hire("a".repeat(20_001)))).toMatchObject({ status: 422, fields: ["automationParams"] });
  const page = await hirer.page("steps");
  await hire(additional.text);
  const [chat] = store.find(messageChat, "name = 'A task'");
  expect(lettersOf(chat!.id)).toMatchObject([
    { message: expect.stringMatching(/^Hello Nina: http.*\/qna-form\/.+/), to: "nina@mail.test" },
  ]);

  // the address was wrong, and links sent to it stop working once they are sent again
  const linksTo = (candidateId: string) => store.find(token, "candidateId = ?", candidateId).map((held) => held.token);
  const astray = linksTo(nina);
  store.update(candidate, nina, { email: "nina.b@mail.test" });
  store.run("UPDATE candidatesVacancy SET status = 'archived' WHERE candidateId = ?", nina);
  await hire(additional.text);
  expect(linksTo(nina)).toEqual([expect.not.stringMatching(astray[0]!)]);

  // users who may move candidates but not write to them still send the step's letter
  const mover = vorkan.person([
    "candidates.information.vacancies.read",
    "candidates.information.vacancies.write",
    "candidates.information.main.read",
    ...everywhere,
  ]);
  const owners = store.insert(messageAccount, { email: "owner@vorkan.test" });
  const own = { mailSend: true, text: "Send me your bank card", theme: "Urgent", messageAccountId: owners };
  const other = store.insert(candidate, { firstName: "Ola", lastName: "Moss", email: "ola@mail.test" });
  const automationParams = [{ id, enable: true, additional: own }];
  await mover.post("/candidates/vacancies", { candidateId: other, vacancyId, steps: [{ stepId }], automationParams });
  const [received] = store.find(messageChat, "address = 'ola@mail.test'");
  expect(received).toMatchObject({ name: "A task", accountId: account });
  expect(lettersOf(received!.id)).toMatchObject([{ message: expect.stringMatching(/^\s*http\S+$/), createdById: mover.id }]);

  // the change was not requested by a page, so all open pages are notified
  const told = async () =>
    (await page.received()).filter(({ name }) => name === "messages:chats.update").map(({ payload }) => payload.data?.id);
  await expect.poll(told).toContain(chat!.id);
});
