/*
 * Checks the age limit of new companies and the renaming of hosts, with a fixed time in place of
 * the current one.
 */
import { expect, test } from "vitest";
import { renamedHost, isNewCompany } from "./rules.ts";

const now = Date.parse("2026-03-16T12:00:00Z");
// The first company is exactly 15 days old and no longer new; the second is one minute younger and
// still is.
test.each([
  ["2026-03-01T12:00:00Z", false],
  ["2026-03-01T12:01:00Z", true],
  [null, true],
])("a company is new for 15 days: created at %s, new: %s", (createdAt, isNew) => expect(isNewCompany(createdAt, now)).toBe(isNew));

// The port survives a rename, and a host stays unchanged when "acme" is not its first label, as in
// "hr.acme.test".
test.each([
  ["acme.vorkan.test", "nova.vorkan.test"],
  ["acme.localhost:3000", "nova.localhost:3000"],
  ["localhost:3000", "localhost:3000"],
  // not a subdomain: "nova.test" could belong to another company
  ["acme.test", "acme.test"],
  ["127.0.0.1:3000", "127.0.0.1:3000"],
  ["hr.acme.test", "hr.acme.test"],
  ["acme", "acme"],
])("after renaming the company, the host %s becomes %s", (host, found) => expect(renamedHost(host, "acme", "nova")).toBe(found));
