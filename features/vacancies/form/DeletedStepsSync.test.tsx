// @vitest-environment jsdom
import { act } from "react";
import { createRoot } from "react-dom/client";
import { FormProvider, useForm, type UseFormReturn } from "react-hook-form";
import { Provider } from "react-redux";
import { expect, test, vi } from "vitest";
import { createAppStore } from "#core/state/createAppStore.ts";
import { DeletedStepsSync } from "./DeletedStepsSync.tsx";
import { stepIdsOf, stepOf, type StepValues } from "./values.ts";

// Tells React that updates are wrapped in `act`; otherwise it warns about them.
vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

test.each([
  ["removed if it was deleted", 200, ["sift"]],
  ["kept if the steps cannot be loaded", 500, ["sift", "trial"]],
])("a step that is missing in the store is %s", async (_, status, expected) => {
  // The response has only `sift`, so `trial` stays missing after loading.
  const body = { data: { step: { sift: { id: "sift", name: "Sift" } } }, result: ["sift"], meta: { total: 1 } };
  const fetchSteps = vi.fn(async () => Response.json(status === 200 ? body : {}, { status }));
  vi.stubGlobal("fetch", fetchSteps);
  let form!: UseFormReturn<{ steps: StepValues[] }>;
  function Form() {
    // Assigned to the outer variable, so that the test can read the form after rendering.
    form = useForm({ defaultValues: { steps: ["sift", "trial"].map(stepOf) } });
    return (
      <FormProvider {...form}>
        <DeletedStepsSync />
      </FormProvider>
    );
  }
  const root = createRoot(document.createElement("div"));
  // Each case has its own store, so no records are left from the case before.
  await act(async () =>
    root.render(
      <Provider store={createAppStore([])}>
        <Form />
      </Provider>,
    ),
  );
  // A response with status 500 resolves too, so this wait serves both cases.
  await act(() => vi.waitFor(() => expect(fetchSteps).toHaveResolved()));
  // Reading the response and the effect that removes steps come after the fetch; this lets them
  // finish before the check.
  await act(async () => {});
  expect(stepIdsOf(form.getValues("steps"))).toEqual(expected);
  await act(async () => root.unmount());
});
