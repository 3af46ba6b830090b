// @vitest-environment jsdom
import { act } from "react";
import { createRoot } from "react-dom/client";
import { expect, test, vi } from "vitest";
import { SortableList } from "./SortableList.tsx";

vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
// The factory throws, so the dynamic import in `SortableList` rejects as it would after a network
// failure.
vi.mock("./MovableRows.tsx", () => {
  throw new Error("Failed to fetch");
});

test("a sortable list shows its rows even if the code for dragging fails to load", async () => {
  // Keeps errors logged by the expected failure out of the test output.
  vi.spyOn(console, "error").mockReturnValue();
  const page = document.createElement("div");
  const root = createRoot(page);
  const list = ["Design", "Sales"].map((name) => ({ id: name, name }));
  await act(async () => root.render(<SortableList list={list} status="success" canClick={false} isDraggable />));
  // Until the import has settled, the rows could still come from the `Suspense` fallback, and the
  // test would not prove anything about the failure.
  await act(() => vi.dynamicImportSettled());
  expect([...page.querySelectorAll("li")].map(({ textContent }) => textContent)).toEqual(["Design", "Sales"]);
  await act(async () => root.unmount());
});
