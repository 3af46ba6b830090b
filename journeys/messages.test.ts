import { rename, utimes, writeFile } from "node:fs/promises";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { candidate } from "#common/records/candidate.ts";
import { message, messageChat } from "#common/records/message.ts";
import { journey, type Company } from "./support/journey.ts";

const dialogOf = (page: Page) => page.getByRole("dialog").last();
const storeOf = ({ service }: Company) => service.tenants.default!.store;

async function choose(page: Page, field: string, entry: string) {
  await page.getByText(field, { exact: true }).click();
  await dialogOf(page).getByPlaceholder("Search").fill(entry);
  await dialogOf(page).getByRole("option", { name: entry }).click();
}

/** A mail that somebody elsewhere sends, as the provider of the mailboxes hands it over. */
async function receive({ service }: Company, from: string, subject: string, html: string) {
  const inbox = join(service.settings.data!, "inbox");
  const head = [`From: ${from}`, "To: talent@vorkan.test", `Subject: ${subject}`, "Content-Type: text/html; charset=utf-8"];
  await writeFile(join(inbox, "mail.part"), [...head, "", html].join("\r\n"));
  await utimes(join(inbox, "mail.part"), 1, 1);
  await rename(join(inbox, "mail.part"), join(inbox, "mail.eml"));
}

journey("a mailbox is connected, a candidate written to, and the hostile answer does no harm", async ({ company }) => {
  const admin = await company.signIn("admin", "/settings/messages-accounts");
  await admin.getByRole("button", { name: "Add Google Account" }).click();
  await dialogOf(admin).getByRole("button", { name: "Add google account" }).click();
  await admin.getByLabel("E-mail address").fill("talent@vorkan.test");
  await admin.getByRole("button", { name: "Allow" }).click();
  await admin.getByText("talent@vorkan.test").waitFor();

  const [somebody] = storeOf(company).find(candidate, "email IS NOT NULL AND chattedAt IS NULL AND status = 'active' LIMIT 1");
  const recruiter = await company.signIn("recruiter", "/messages/candidates/new");
  await dialogOf(recruiter).getByLabel("Subject").fill("Welcome to the bakery");
  await choose(recruiter, "Select candidate", `${somebody!.firstName} ${somebody!.lastName}`);
  await choose(recruiter, "Select Account", "talent@vorkan.test");
  await dialogOf(recruiter).getByRole("button", { name: "Confirm" }).click();

  await recruiter.getByRole("button", { name: "Write letter" }).click();
  await recruiter.getByRole("textbox", { name: "Message" }).fill("Hello, **welcome**");
  const map = { name: "map.txt", mimeType: "text/plain", buffer: Buffer.from("left, then right") };
  await recruiter.locator("input[type=file]").setInputFiles(map);
  await recruiter.getByRole("button", { name: "Remove map.txt" }).waitFor();
  await recruiter.getByRole("button", { name: "Send message" }).dblclick();
  const letters = recruiter.locator("[data-message]");
  await letters.getByText("welcome").waitFor();
  await letters.getByRole("img", { name: "Sent" }).or(letters.getByLabel("Sent")).first().waitFor();
  expect(await company.letterTo(somebody!.email!)).toBe("Hello, **welcome**");

  const evil =
    '<div>Thank <b onclick="bad=1">you</b><script>bad=1</script><img src=x onerror="bad=1"><a href="javascript:bad=1">here</a></div>';
  await receive(company, somebody!.email!, "Re: Welcome to the bakery", evil);
  await letters.getByText("Thank you").waitFor();
  await recruiter.getByText("You have a new message from Welcome to the bakery").waitFor();
  expect(await letters.last().locator("script, img, a").count()).toBe(0);
  expect(await recruiter.evaluate(() => "bad" in window)).toBe(false);

  await recruiter.reload();
  await letters.getByText("Thank you").waitFor();
  const [chat] = storeOf(company).find(messageChat, "name = 'Welcome to the bakery'");
  expect(storeOf(company).find(message, "chatId = ? ORDER BY _row", chat!.id)).toMatchObject([
    { status: "success" },
    { messageType: "inbox" },
  ]);
});

journey("a letter that could not be sent stands in its field again", async ({ company }) => {
  const [chat] = storeOf(company).find(messageChat, "type = 'candidates' AND status = 'active' AND accountId IS NOT NULL LIMIT 1");
  const page = await company.signIn("recruiter", `/messages/candidates/${chat!.id}`, { isPlain: true });
  await page.getByRole("button", { name: "Write letter" }).click();
  const text = page.getByRole("textbox", { name: "Message" });
  await text.fill("Do not lose me");
  await page.route("**/api/messages", (route) => route.abort());
  await page.getByRole("button", { name: "Send message" }).click();
  await expect.poll(() => text.inputValue(), { timeout: 30_000 }).toBe("Do not lose me");
  expect(storeOf(company).find(message, "message = 'Do not lose me'")).toEqual([]);

  await page.unroute("**/api/messages");
  await page.getByRole("button", { name: "Send message" }).click();
  await page.locator("[data-message]").getByText("Do not lose me").waitFor();
});
