// @vitest-environment jsdom
import { act } from "react";
import { createRoot } from "react-dom/client";
import { FormProvider, useForm } from "react-hook-form";
import { Provider } from "react-redux";
import { expect, test, vi } from "vitest";
import { authSlice } from "#core/session/authSlice.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { surveyLinks } from "./linkTypes.ts";
import { RespondentsField, useEmptySelections } from "./RespondentsField.tsx";

// Tells React that updates are wrapped in `act`; without it React logs warnings.
vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
// jsdom does not implement `matchMedia`, so this stand-alone function reports that no media query
// matches.
vi.stubGlobal("matchMedia", () => ({ matches: false }));

test("switching all employees on and off offers only the types that the user may select", async () => {
  const store = createAppStore([]);
  // The permissions to read departments and positions are left out on purpose of the expectations
  // below: those two types must not be offered, while groups must.
  const permissions = ["surveys.users.other.assign", "surveys.candidates.assign", "groups.module.read"];
  store.dispatch(authSlice.actions.touchToken({ id: "viewer", permissions }));
  const canSelectCandidates = true;
  function Form() {
    const form = useForm({ defaultValues: { respondents: useEmptySelections(surveyLinks, canSelectCandidates) } });
    return (
      <FormProvider {...form}>
        <RespondentsField of={surveyLinks} />
      </FormProvider>
    );
  }
  const container = document.createElement("div");
  const root = createRoot(container);
  // The async form of `act` also flushes effects and updates that follow from the first render,
  // before anything is asserted.
  await act(async () =>
    root.render(
      <Provider store={store}>
        <Form />
      </Provider>,
    ),
  );
  // Titles are translation keys here, so the part after the last dot is the type, such as "users".
  // Counts of 0 are hidden and add no digits to the text. Sorting is needed because switching back
  // puts candidates first.
  const offeredTypes = () =>
    [...container.querySelectorAll("li button")].map(({ textContent }) => textContent!.split(".").at(-1)).toSorted();
  const toggleAll = () => act(async () => container.querySelector<HTMLInputElement>("[type=checkbox]")!.click());
  expect(offeredTypes()).toEqual(["candidates", "groups", "users"]);
  await toggleAll();
  // All employees are selected, so only candidates can be added.
  expect(offeredTypes()).toEqual(["candidates"]);
  // Switching off must build the employee types from the permissions again, since the list no
  // longer contains them.
  await toggleAll();
  expect(offeredTypes()).toEqual(["candidates", "groups", "users"]);
  await act(async () => root.unmount());
});
