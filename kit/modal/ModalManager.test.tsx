// @vitest-environment jsdom
import { act } from "react";
import { createTheme, ThemeProvider } from "@mui/material/styles";
import { createRoot } from "react-dom/client";
import { useForm } from "react-hook-form";
import { Provider } from "react-redux";
import { beforeAll, expect, test, vi } from "vitest";
import { startTranslator } from "#core/i18n/translator.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { formButtons } from "./formButtons.ts";
import { ModalManager } from "./ModalManager.tsx";
import { useModalManager, type ModalManagerValue } from "./ModalManagerContext.ts";
import { useDialogForm } from "./useDialogForm.ts";

// React warns about state updates in tests unless this flag says that `act` is supported.
vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
// jsdom does not provide matchMedia. This replacement never matches, so the dialogs take their
// form for wider windows.
vi.stubGlobal("matchMedia", () => ({ matches: false, addEventListener: vi.fn(), removeEventListener: vi.fn() }));
// The second test finds buttons by their English text, so the texts have to be loaded before it
// runs.
beforeAll(() => startTranslator({ core: () => import("#core/texts/en/index.ts") }, "en-GB"));

test("opening, changing and closing a modal does not re-render the page, which may contain a long form", async () => {
  // Records each render of the page together with the manager value it received.
  const renderPage = vi.fn<(manager: ModalManagerValue) => null>(() => null);
  const Page = () => renderPage(useModalManager());
  const root = createRoot(document.createElement("div"));
  await act(async () =>
    root.render(
      <ModalManager>
        <Page />
      </ModalManager>,
    ),
  );
  const { open, update, close, params } = renderPage.mock.lastCall![0];
  // Forgets the first render, so that the last assertion counts only renders caused by the modal.
  renderPage.mockClear();
  let id = "";
  // The id is available as soon as `open` returns, before React has rendered the modal.
  await act(async () => void (id = open({ title: "Why?", component: null })));
  await act(async () => update(id, { title: "How?" }));
  expect(params(id)?.title).toBe("How?");
  await act(async () => close(id));
  expect(params(id)).toBeUndefined();
  // Holds because the context value does not depend on the list of modals. Adding the list to that
  // value would make this fail.
  expect(renderPage).not.toHaveBeenCalled();
  await act(async () => root.unmount());
});

test("Escape asks for confirmation before typed text is lost, unlike the dialog's own cancel button", async () => {
  let manager!: ModalManagerValue;
  function Page() {
    // Hands the manager to the test, which calls it from outside React.
    manager = useModalManager();
    return null;
  }
  function Reason() {
    const methods = useForm({ defaultValues: { note: "" } });
    useDialogForm(methods, async () => true);
    return (
      <form>
        <textarea {...methods.register("note")} />
      </form>
    );
  }
  const root = createRoot(document.body.appendChild(document.createElement("div")));
  const dialogs = () => [...document.querySelectorAll("[role=dialog]")];
  // Waits within `act` for the action and then for dynamic imports, because the dialog code is
  // only imported on demand and a dialog may appear after the action itself has finished.
  const settle = (action: () => unknown) =>
    act(async () => {
      await action();
      await vi.dynamicImportSettled();
    });
  // Sent to the last dialog, which is the top one: covered dialogs stay in the document before it.
  const escape = () =>
    settle(() =>
      dialogs()
        .at(-1)!
        .dispatchEvent(new KeyboardEvent("keydown", { key: "Escape", bubbles: true })),
    );
  const type = (text: string) =>
    settle(() => {
      const area = document.querySelector("textarea")!;
      // React replaces the element's own setter and ignores changes made with it, so the prototype's is called.
      Object.getOwnPropertyDescriptor(HTMLTextAreaElement.prototype, "value")!.set!.call(area, text);
      // The event has to bubble, since React listens at the root and not on the element.
      area.dispatchEvent(new Event("input", { bubbles: true }));
    });
  const press = (name: string) =>
    settle(() => [...dialogs().at(-1)!.querySelectorAll("button")].find(({ textContent }) => textContent === name)!.click());
  // The fixed id lets isOpen ask the manager for this modal.
  const open = () => settle(() => manager.open({ id: "reason", component: <Reason />, buttons: formButtons("Never mind", "Reject") }));
  const isOpen = () => !!manager.params("reason");

  await settle(() =>
    root.render(
      <Provider store={createAppStore([])}>
        <ThemeProvider theme={createTheme()}>
          <ModalManager>
            <Page />
          </ModalManager>
        </ThemeProvider>
      </Provider>,
    ),
  );
  // Nothing was typed, so Escape closes the dialog at once.
  await open();
  await escape();
  expect(isOpen()).toBe(false);

  await open();
  await type("Too far away");
  await escape();
  const dialogAndConfirmation = 2;
  expect(dialogs()).toHaveLength(dialogAndConfirmation);
  // Declining the confirmation must leave the form mounted with its text, which the next line
  // checks.
  await press("Cancel");
  expect(document.querySelector("textarea")!.value).toBe("Too far away");
  await escape();
  await press("Confirm");
  expect(isOpen()).toBe(false);

  await open();
  await type("Too far away");
  // The same text as before, but a labelled button runs the close handlers directly and no
  // confirmation appears.
  await press("Never mind");
  expect(isOpen()).toBe(false);
  await settle(() => root.unmount());
});
