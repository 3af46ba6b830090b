// @vitest-environment jsdom
import { act } from "react";
import { createRoot } from "react-dom/client";
import { FormProvider, useForm } from "react-hook-form";
import { Provider } from "react-redux";
import { MemoryRouter } from "react-router";
import { expect, test, vi } from "vitest";
import { requestAction } from "#core/requests/action.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { AutomationParamsField } from "./AutomationParamsField.tsx";

vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
vi.stubGlobal("matchMedia", () => ({ matches: false }));

test("an email that the user has declined stays declined until the candidate gets another address", async () => {
  const store = createAppStore();
  const load = requestAction("automations", async () => ({ entities: { automation: { welcome: { id: "welcome", type: "mail" } } } }));
  await store.dispatch(load());
  let isSent = () => false;
  function Form({ email }: { email?: string }) {
    const form = useForm({ defaultValues: { params: [{ id: "welcome", enable: false }] } });
    isSent = () => form.getValues("params.0.enable");
    return (
      <FormProvider {...form}>
        <AutomationParamsField name="params" person={{ id: "nina", email }} />
      </FormProvider>
    );
  }
  const root = createRoot(document.createElement("div"));
  const render = (email?: string) =>
    act(async () =>
      root.render(
        <Provider store={store}>
          <MemoryRouter>
            <Form email={email} />
          </MemoryRouter>
        </Provider>,
      ),
    );
  await render("nina@vorkan.test");
  expect(isSent()).toBe(false);
  await render();
  await render("nina@home.test");
  expect(isSent()).toBe(true);
  await act(async () => root.unmount());
});
