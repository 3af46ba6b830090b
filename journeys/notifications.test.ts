import { expect } from "vitest";
import { vacancy } from "#common/records/vacancy.ts";
import { journey } from "./support/journey.ts";

journey("whoever wants to know of a publication sees the bell count at once, and one press leads there", async ({ company }) => {
  const recruiter = company.elsewhere("recruiter");
  const { store } = company.service.tenants.default!;
  const [open] = store.find(vacancy, "name = 'Data analyst'");
  const page = await company.signIn("admin");
  const bell = page.getByRole("button", { name: "Notifications" });
  const waiting = async () => Number((await bell.textContent()) || 0);
  await expect.poll(waiting).toBeGreaterThan(0);
  const before = await waiting();
  await company.untilListening("admin");

  await recruiter.patch(`/vacancies/common/${open!.id}`, { isPublished: !open!.isPublished });
  await page.getByText(/The vacancy Data analyst is successfully/).waitFor();
  await expect.poll(waiting).toBe(before + 1);

  await bell.click();
  const panel = page.getByRole("dialog", { name: "Last notifications" });
  const news = panel.getByRole("listitem").filter({ hasText: "Data analyst" }).first();
  const other = panel.getByRole("listitem").filter({ hasText: "Backend engineer" }).first();
  await other.getByRole("button", { name: "Mark as read" }).dblclick();
  await panel.getByText(`Unread: ${before}`).waitFor();
  await news.getByRole("link").click();
  await page.getByRole("heading", { name: "Data analyst" }).waitFor();
  await expect.poll(waiting).toBe(before - 1);

  await page.reload();
  await expect.poll(waiting).toBe(before - 1);
  await page.context().setOffline(true);
  await page.getByText("You lost the internet connection").waitFor();
  await page.context().setOffline(false);
  await page.getByText("Your internet connection restored").waitFor();
});
