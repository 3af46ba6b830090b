// @vitest-environment jsdom
import { act } from "react";
import { createRoot } from "react-dom/client";
import { expect, test, vi } from "vitest";
import { DateCell } from "./DateCell.tsx";

vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

test("a printed table contains dates in place of relative times", async () => {
  const page = document.createElement("div");
  const root = createRoot(page);
  await act(async () => root.render(<DateCell value="2020-07-14T22:30:00Z" timezone="Europe/Kyiv" />));
  expect(page.textContent).toContain("ago");
  // Dispatched inside `act`, so that React has applied the resulting update before the text is
  // read.
  await act(async () => dispatchEvent(new Event("beforeprint")));
  // 22:30 UTC is already 01:30 on July 15 in Kyiv. The pattern leaves the day open and checks only
  // month and year.
  expect(page.textContent).toMatch(/July.* 2020/);
  await act(async () => dispatchEvent(new Event("afterprint")));
  expect(page.textContent).toContain("ago");
  await act(async () => root.unmount());
});
