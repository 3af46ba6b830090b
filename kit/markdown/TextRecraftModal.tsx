/*
 * Content and buttons of a dialog in which a text is previewed, edited and saved. The dialog's
 * data fills a form with one field, and the footer buttons reach that form through actions
 * registered on mount. Switching tabs replaces the buttons, so that saving is offered only while
 * editing or once the text differs.
 */
import { formResolver } from "../form/formResolver.ts";
import type { TFunction } from "i18next";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { object, pipe, regex, string } from "valibot";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { FormWrapper } from "../form/FormWrapper.tsx";
import { useCurrentModal } from "../modal/CurrentModal.tsx";
import type { ModalButton } from "../modal/types.ts";
import { useTypedTextWarning } from "../modal/useTypedText.ts";
import { TextEditor } from "./TextEditor.tsx";

export type RecraftData = { title?: string; text?: string; onSubmit?: (text: string) => void };

// The error message is not translated.
const schema = object({ text: pipe(string(), regex(/\S/, "Text is required field")) });

/** Returns the button "Back", and for writing "Save" too. */
export function recraftButtons(t: TFunction<"core">, stage: "reading" | "writing"): ModalButton[] {
  // The action names "cancel" and "submit" must match the keys that the modal registers with
  // setActions.
  const [back, save] = [t("core:components.textRecraftButton.modal.button.back"), t("core:components.textRecraftButton.modal.button.save")];
  if (stage === "reading") return [{ title: back, action: "cancel", color: "info", variant: "outlined" }];
  return [
    { title: back, action: "cancel", color: "error", variant: "outlined" },
    { title: save, action: "submit", variant: "contained" },
  ];
}

/** Content of a dialog with a generated text, such as an automation's email, for reading or editing. */
export function TextRecraftModal() {
  const { t } = useTranslation("core");
  const { data, actions: setActions, update, close } = useCurrentModal<RecraftData>();
  const { text = "", onSubmit } = data;
  const methods = useForm({ defaultValues: { text }, resolver: formResolver(schema) });
  useTypedTextWarning(methods);
  // Runs the first callback only if the text has a visible character. Text such as two spaces and
  // a line break fails the schema: the dialog stays open and the message goes to the console.
  const submit = methods.handleSubmit(
    (values) => {
      onSubmit?.(values.text);
      // Closes even without an onSubmit. It comes second, so an exception in the callback leaves
      // the dialog and the typed text in place.
      close();
    },
    ({ text: error }) => console.info("Not saved:", error?.message),
  );
  // With the initial text "a", the editor tab brings "Back" and "Save". Returning to the preview
  // with "ab" keeps both, and with "a" leaves only "Back".
  const setStage = (stage: "reading" | "writing") => update({ buttons: recraftButtons(t, stage), mergeStrategy: "rewrite" });

  useMountEffect(() => setActions({ submit: () => void submit(), cancel: close }, { rewrite: true }));

  return (
    <FormWrapper methods={methods} formProps={{ onSubmit: submit }} className="flex flex-col gap-4 px-5 pt-1 pb-5">
      <TextEditor
        fieldName="text"
        aria-label={data.title}
        markDirty
        defaultShowType="preview"
        onEditorTab={() => setStage("writing")}
        // A changed text can be saved from the preview too.
        onPreviewTab={() => setStage(methods.getValues("text") === text ? "reading" : "writing")}
      />
    </FormWrapper>
  );
}
