// @vitest-environment jsdom
import { act } from "react";
import { createRoot } from "react-dom/client";
import { Provider } from "react-redux";
import { createMemoryRouter, RouterProvider } from "react-router";
import { expect, test, vi } from "vitest";
import { skill } from "#common/records/skill.ts";
import { startTranslator } from "#core/i18n/translator.ts";
import { httpClient } from "#core/requests/http.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { KitProviders } from "../KitProviders.tsx";
import { declareSection } from "./section.ts";
import { SectionRoot } from "./SectionRoot.tsx";

// React checks this global before it accepts act(); without it, the updates below would log
// warnings.
vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
// jsdom has no matchMedia. The EventTarget supplies the listener methods, and every query reports
// no match.
vi.stubGlobal("matchMedia", () => Object.assign(new EventTarget(), { matches: false }));

test("the form of a record that failed to load appears only after it has loaded", async () => {
  await startTranslator({ core: () => import("#core/texts/en/index.ts") }, "en-GB");
  // The stub below reads this variable on each request, so reassigning it changes the outcome of
  // later ones.
  let status = 502;
  // Resolves even with 502 and sends the same body each time, so the status alone separates
  // failure from success.
  httpClient.send = async (config) => ({
    config,
    status,
    headers: {},
    data: { data: { skill: { s: { id: "s", name: "Welding" } } }, result: "s" },
  });
  const section = declareSection({ key: "skills", record: skill });
  const router = createMemoryRouter(
    [{ path: "skills", element: <SectionRoot section={section} />, children: [{ path: ":id/edit", element: <form /> }] }],
    { initialEntries: ["/skills/s/edit"] },
  );
  const page = document.createElement("div");
  const root = createRoot(page);
  await act(async () =>
    root.render(
      <Provider store={createAppStore()}>
        <KitProviders>
          <RouterProvider router={router} />
        </KitProviders>
      </Provider>,
    ),
  );
  // Waiting inside act applies the state updates that the response triggers.
  await act(() => vi.waitFor(() => expect(page.textContent).toContain("could not be loaded")));
  expect(page.querySelector("form")).toBeNull();
  // Must precede the click, which sends the request again.
  status = 200;
  // Relies on the retry button being the first button in the page.
  await act(async () => page.querySelector("button")!.click());
  await act(() => vi.waitFor(() => expect(page.querySelector("form")).not.toBeNull()));
  expect(page.textContent).not.toContain("could not be loaded");
  await act(async () => root.unmount());
});
