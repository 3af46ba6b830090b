import { expect } from "vitest";
import { journey } from "./support/journey.ts";

journey("the browser keeps the client's files and forgets those of an older build", async ({ company }) => {
  const page = await company.visit("/auth");
  await page.evaluate(() => navigator.serviceWorker.ready);
  const kept = () =>
    page.evaluate(async () =>
      (
        await Promise.all(
          (await caches.keys()).map(async (name) => (await (await caches.open(name)).keys()).map(({ url }) => new URL(url).pathname)),
        )
      ).flat(),
    );
  expect(await kept()).toContainEqual(expect.stringMatching(/vendors-.*\.js$/));

  await page.evaluate(async () =>
    (await caches.open("images")).put("/img/404.svg", new Response("old", { headers: { date: new Date(0).toUTCString() } })),
  );
  await page.evaluate(() => fetch("/img/404.svg"));
  await expect.poll(kept).not.toContain("/img/404.svg");

  const { status, type } = await page.evaluate(async () => {
    const reply = await fetch("/api/settings");
    return { status: reply.status, type: reply.headers.get("content-type") };
  });
  expect([status, type]).toEqual([200, expect.stringContaining("json")]);
  expect(await kept()).not.toContain("/api/settings");
});

journey("a page that was opened without a connection comes once it is back", async ({ company }) => {
  const page = await company.signIn("hr", "/users");
  const row = page.getByRole("row", { name: "Iryna Marchenko" });
  await row.waitFor();
  await page.context().setOffline(true);
  await row.click({ position: { x: 300, y: 20 } });
  await page.getByRole("button", { name: "Reload", exact: true }).waitFor();
  await page.context().setOffline(false);
  await page.getByRole("heading", { name: "Job info" }).waitFor();
});
