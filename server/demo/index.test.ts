import { mkdtempSync, readdirSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { startServer } from "../start.ts";
import "../testing.ts";
import { openDemo } from "./index.ts";

let data: string;
beforeEach(() => void (data = mkdtempSync(join(tmpdir(), "vorkan-"))));
afterEach(() => rmSync(data, { recursive: true }));

async function signIn(url: string, hint: string, company: string): Promise<number> {
  const body = JSON.stringify({ email: "owner@vorkan.test", password: hint.split(" ").at(-1) });
  return (await fetch(`${url}/api/auth`, { method: "POST", headers: { "x-client": company }, body })).status;
}

it("finishes a first start that was interrupted, and tells a password that works", async () => {
  const interrupted = await startServer({ data });
  interrupted.service.tenants.create("vorkan");
  await interrupted.close();

  const { url, service, close } = await startServer({ data });
  expect(await signIn(url, await openDemo(service), "vorkan")).toBe(200);
  expect(await openDemo(service)).toContain("that the first start printed");
  await close();
});

it("opens the other companies when the data of one cannot be read, and leaves its name to it", async () => {
  const first = await startServer({ data });
  const hint = await openDemo(first.service, "demo12345");
  const { id } = first.service.tenants.default!;
  await first.close();
  for (const name of readdirSync(join(data, "tenants")))
    if (name.startsWith(id)) writeFileSync(join(data, "tenants", name), "x".repeat(5000));

  const report = vi.spyOn(console, "error").mockImplementation(() => {});
  const { url, service, close } = await startServer({ data });
  expect(report).toHaveBeenCalledWith(expect.objectContaining({ message: expect.stringContaining('"vorkan"') }));
  await openDemo(service);
  expect([await signIn(url, hint, "vorkan"), await signIn(url, hint, "acme"), service.tenants.isFree("vorkan")]).toEqual([400, 200, false]);
  await expect(startServer({ data })).rejects.toThrow("Another service");
  await close();
});
