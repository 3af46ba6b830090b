// @vitest-environment jsdom
import { act } from "react";
import { createRoot } from "react-dom/client";
import { Provider } from "react-redux";
import { beforeAll, expect, test, vi } from "vitest";
import { loadNamespaces, startTranslator } from "#core/i18n/translator.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { coreSlice } from "#core/state/coreSlice.ts";
import { ServerConfigForm } from "./ServerConfigForm.tsx";

// Tells React that the environment supports `act`; without the flag it logs warnings about
// updates.
vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
// jsdom does not implement `matchMedia`, so components that call it would throw. Every query
// matches here.
vi.stubGlobal("matchMedia", () => ({ matches: true }));

// The form is rendered with the real English texts, which must be loaded before the first render.
beforeAll(async () => {
  await startTranslator({ core: () => import("#core/texts/en/index.ts"), auth: () => import("../texts/en.ts") }, "en-GB");
  await loadNamespaces("auth");
});

test("a typed company replaces the saved server", async () => {
  const store = createAppStore([]);
  // With a saved server the form starts with type "url" and the address "hr.vorkan.test", without
  // the slashes.
  store.dispatch(coreSlice.actions.setApiUrl("//hr.vorkan.test"));
  const onSubmit = vi.fn();
  const root = createRoot(document.body.appendChild(document.createElement("div")));
  await act(async () =>
    root.render(
      <Provider store={store}>
        <ServerConfigForm status="unset" onSubmit={onSubmit} />
      </Provider>,
    ),
  );
  // Types a company into the first input, submits the form and returns the values of the latest
  // call. If validation blocked a submission, this would be the value of an earlier call, or
  // undefined if there was none.
  const submitWith = async (company: string) => {
    const input = document.querySelector<HTMLInputElement>("input")!;
    // React overrides `value` on the element to track it and ignores an input event if the tracked
    // value has not changed. Calling the setter of the prototype bypasses the tracking, so the
    // event below counts as a real change.
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, "value")!.set!.call(input, company);
    // Has to bubble, because React listens on the root container. The async `act` also waits for
    // updates that follow from promises, such as validation.
    await act(async () => input.dispatchEvent(new Event("input", { bubbles: true })));
    await act(async () => document.querySelector<HTMLButtonElement>("[type=submit]")!.click());
    return onSubmit.mock.lastCall?.[0];
  };
  expect(await submitWith("acme")).toMatchObject({ type: "client", client: "acme" });
  // Clearing the company brings back the saved server instead of failing with a `required` error.
  expect(await submitWith("")).toMatchObject({ type: "url", url: "hr.vorkan.test" });
  await act(async () => root.unmount());
});
