import { afterAll, beforeAll, expect, it } from "vitest";
import { user } from "#common/records/user.ts";
import { hour } from "../engine/clock.ts";
import { setPassword } from "../engine/passwords.ts";
import { startTesting, type Testing } from "../testing.ts";

const email = "ada@vorkan.test";
let vorkan: Testing;
beforeAll(async () => {
  vorkan = await startTesting({ web: "https://{tenant}.vorkan.example" });
  await setPassword(vorkan.store, vorkan.person([], { email, isTmpPassword: true }).id, "old");
});
afterAll(() => vorkan.close());

async function askForLink(): Promise<string> {
  await vorkan.visitor.post("/auth/restore", { email }, { "x-lang": "ua", "x-forwarded-host": "evil.example" });
  const letter = vorkan.service.outbox.sent.at(-1)!;
  expect(letter).toMatchObject({ kind: "letter", to: email, subject: "Ваш новий пароль", tenant: "vorkan" });
  return /https:\/\/vorkan\.example\/auth\/reset\?restore=([\w-]+)\n/.exec(letter.text)![1]!;
}
const signIn = async (password: string) => (await vorkan.visitor.post("/auth", { email, password })).status;

it("sets a new password by a link that works once", async () => {
  const link = `/auth/reset?restore=${await askForLink()}`;
  expect((await vorkan.visitor.get(link)).status).toBe(200);
  expect((await vorkan.visitor.post(link, { password: "" })).status).toBe(422);
  expect((await vorkan.visitor.post(link, { password: " new " })).status).toBe(200);
  expect([await signIn("old"), await signIn("new")]).toEqual([422, 200]);
  expect((await vorkan.visitor.post(link, { password: "again" })).status).toBe(400);
});

it("ends all other sessions and links with a new password", async () => {
  const { id } = vorkan.store.find(user, "email = ?", email)[0]!;
  const [here, elsewhere] = [0, 1].map(() => `Bearer ${vorkan.service.sessions.start(vorkan.store, id, true).token}`);
  const status = async (Authorization?: string) => (await vorkan.visitor.get("/profile", { Authorization: Authorization! })).status;
  const link = `/auth/reset?restore=${await askForLink()}`;
  expect((await vorkan.visitor.patch("/profile", { password: "newer" }, { Authorization: here! })).status).toBe(200);
  expect([await status(here), await status(elsewhere), (await vorkan.visitor.get(link)).status]).toEqual([200, 401, 400]);

  await vorkan.visitor.post(`/auth/reset?restore=${await askForLink()}`, { password: "newest" });
  expect(await status(here)).toBe(401);
});

it("refuses an old link", async () => {
  const link = `/auth/reset?restore=${await askForLink()}`;
  vorkan.moveClock(2 * hour);
  expect((await vorkan.visitor.get(link)).body).toMatchObject({ name: "error" });
  expect((await vorkan.visitor.post(link, { password: "late" })).status).toBe(400);
});

it("tells nobody who works here", async () => {
  const known = await vorkan.visitor.post("/auth/restore", { email });
  const letters = vorkan.service.outbox.sent.length;
  const unknown = await vorkan.visitor.post("/auth/restore", { email: "nobody@vorkan.test" });
  expect([unknown.status, unknown.body]).toEqual([known.status, known.body]);
  expect(vorkan.service.outbox.sent).toHaveLength(letters);
});
