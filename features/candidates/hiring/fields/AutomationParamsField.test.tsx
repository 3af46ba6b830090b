// @vitest-environment jsdom
import { act, type ReactNode } from "react";
import { createRoot } from "react-dom/client";
import { FormProvider, useForm } from "react-hook-form";
import { Provider } from "react-redux";
import { MemoryRouter } from "react-router";
import { expect, test, vi } from "vitest";
import { requestAction } from "#core/requests/action.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { AutomationParamsField } from "./AutomationParamsField.tsx";

// React expects this flag wherever `act` is used and warns about updates without it. jsdom has no
// `matchMedia`, so a rendered component that calls it would throw without the stub.
vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
vi.stubGlobal("matchMedia", () => ({ matches: false }));

const inPage = (store: ReturnType<typeof createAppStore>, form: ReactNode) => (
  <Provider store={store}>
    <MemoryRouter>{form}</MemoryRouter>
  </Provider>
);

// Walks through the transitions of `canSend` for one mounted row. It starts as true, so the stored
// `false` is kept. Without an email it becomes false, with the new address it becomes true and
// switches the checkbox on, and without a mailbox it becomes false again.
test("an email that the user has declined stays declined until the candidate gets another address, and needs a mailbox", async () => {
  const store = createAppStore();
  // The argument decides which mailbox the automation refers to. With `null` the mailbox record is
  // still delivered, but the automation no longer points to it.
  const load = requestAction("automations", async (messageAccount: string | null) => ({
    entities: {
      automation: { welcome: { id: "welcome", type: "mail", template: "hello", messageAccount } },
      template: { hello: { id: "hello" } },
      messageAccount: { jobs: { id: "jobs" } },
    },
  }));
  await store.dispatch(load("jobs"));
  // Each render of `Form` replaces this function, which lets the test read form values from
  // outside the component.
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
  // Rendering into the same root keeps the form state and the row's ref between calls. The async
  // `act` lets effects finish before the expectations run.
  const render = (email?: string) => act(async () => root.render(inPage(store, <Form email={email} />)));
  await render("nina@vorkan.test");
  expect(isSent()).toBe(false);
  await render();
  await render("nina@home.test");
  expect(isSent()).toBe(true);
  // The address stays the same from here on, so only the missing mailbox can switch the checkbox
  // off.
  await store.dispatch(load(null));
  await render("nina@home.test");
  expect(isSent()).toBe(false);
  await act(async () => root.unmount());
});

// The second case shows that a selected `templateId` wins over the automation's own template
// "welcome". In the third, `mailSend` is false, so the row leaves out the line with mailbox and
// template.
test.each([
  [{ mailSend: true }, "jobs@vorkan.test / Welcome"],
  [{ mailSend: true, templateId: "task" }, "jobs@vorkan.test / Test task"],
  [{ mailSend: false }, undefined],
])("the email of an assignment with %o is shown as %s", async (additional, expected) => {
  const store = createAppStore();
  const entities = {
    automation: { ask: { id: "ask", type: "form", survey: "questions", template: "welcome", messageAccount: "jobs" } },
    survey: { questions: { id: "questions", name: "Questions" } },
    template: { welcome: { id: "welcome", name: "Welcome" }, task: { id: "task", name: "Test task" } },
    messageAccount: { jobs: { id: "jobs", email: "jobs@vorkan.test" } },
  };
  await store.dispatch(requestAction("automations", async () => ({ entities }))());
  function Form() {
    const form = useForm({ defaultValues: { params: [{ id: "ask", enable: true, additional }] } });
    return (
      <FormProvider {...form}>
        <AutomationParamsField name="params" person={{ id: "nina", email: "nina@vorkan.test" }} />
      </FormProvider>
    );
  }
  const container = document.createElement("div");
  const root = createRoot(container);
  await act(async () => root.render(inPage(store, <Form />)));
  // Without a match, `match` returns null and the expression becomes undefined, which is what the
  // case without an email expects.
  expect(container.textContent.match(/jobs@.*/)?.[0]).toBe(expected);
  await act(async () => root.unmount());
});
