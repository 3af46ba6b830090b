/*
 * Checks that a known zone gets a readable name with its offset, while "utc", unknown names and
 * null become "UTC".
 */
import { renderToStaticMarkup } from "react-dom/server";
import { expect, test } from "vitest";
import { TimeZoneName } from "./TimeZoneName.tsx";

// The brackets around the name make the check cover the element's whole text.
test.each([
  ["Asia/Ho_Chi_Minh", "Asia/Ho Chi Minh (GMT+7)"],
  ["utc", "UTC"],
  ["Mars/Base", "UTC"],
  [null, "UTC"],
])("the zone '%s' is called '%s'", (value, name) => expect(renderToStaticMarkup(TimeZoneName({ value }))).toContain(`>${name}<`));
