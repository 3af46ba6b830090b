// @vitest-environment jsdom
import { act, useState } from "react";
import { createRoot } from "react-dom/client";
import { expect, test, vi } from "vitest";
import { useRestoredPage } from "./restoreScroll.ts";

vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

test("a list that replaces another one on the same page starts with its own first page", async () => {
  let openPage!: (page: number) => void;
  function List() {
    const [page, setPage] = useState(0);
    // Lets the test turn the page from outside the component.
    openPage = setPage;
    useRestoredPage(page, setPage);
    return page;
  }
  const container = document.createElement("div");
  const root = createRoot(container);
  await act(async () => root.render(<List key="own" />));
  await act(async () => openPage(2));
  expect(container.textContent).toBe("2");
  // The new key unmounts the first list and mounts another without a navigation, so both share one
  // visit. The first list's cleanup clears the stored page 2 before the second list's mount effect
  // reads it; otherwise the second would open on 2.
  await act(async () => root.render(<List key="responsible" />));
  expect(container.textContent).toBe("0");
  await act(async () => root.unmount());
});
