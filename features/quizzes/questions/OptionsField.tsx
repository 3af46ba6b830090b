/*
 * Edits the answer options in the form of a question. The outer component watches the question
 * type and shows the card for "variants"; the list inside it manages the rows and the error of the
 * whole list, and each row renders a text field and a switch. They share their values through the
 * context of react-hook-form, so they must be rendered inside its provider.
 */
import { memo } from "react";
import { get, useFormState, useWatch, type FieldError } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { DynamicOptionEditField } from "#kit/editors/DynamicOptionEditField.tsx";
import { useEditorList } from "#kit/editors/useEditorList.ts";
import { FormCard } from "#kit/form/FormFrame.tsx";
import { CloneFormWrapper } from "#kit/form/CloneFormWrapper.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { useFieldMessage } from "#kit/form/useField.ts";
import { useFieldErrorScroll } from "#kit/form/useFieldErrorScroll.ts";
import { newOption } from "./rules.ts";

const texts = "quizzes.questions:components";

/**
 * Both props are primitive values, so a row whose index stays the same is not rendered again along
 * with the list.
 */
const Option = memo(function Option({ index, isClone }: { index: number; isClone: boolean }) {
  const { t } = useTranslation("quizzes.questions");
  // Field names follow the position in the list. The third row has index 2, edits
  // "options.2.label" and "options.2.correct", and is announced with the place 3.
  const path = `options.${index}`;
  return (
    <CloneFormWrapper isClone={isClone}>
      <div className="flex items-start gap-x-3 gap-y-1 max-sm:flex-col">
        <div className="w-full min-w-0 flex-1">
          <InputTextField
            name={`${path}.label`}
            fullWidth
            markDirty
            slotProps={{ htmlInput: { "aria-label": t(`${texts}.optionsField.label`, { place: index + 1 }) } }}
          />
        </div>
        <SwitchField name={`${path}.correct`} markDirty label={t(`${texts}.optionsField.correct`)} />
      </div>
    </CloneFormWrapper>
  );
});

/** Edits the options of a question, and which of them are correct. */
function Options() {
  const { t } = useTranslation("quizzes.questions");
  const messageOf = useFieldMessage();
  const list = useEditorList("options", newOption);
  // Limited to "options", so errors of other fields do not render the list again.
  const { errors } = useFormState({ name: "options" });
  // Only the error of the whole list, which is in `root` or `options` itself. An array contains the errors of single options.
  const listError = get(errors, "options.root") ?? (Array.isArray(errors.options) ? undefined : errors.options);
  // Empty unless the list as a whole is invalid. It then forces the alert open, marks the field as
  // wrong and turns on scrolling to it.
  const message = messageOf(listError as FieldError | undefined);
  // each option scrolls to its own error
  const isScrollDisabled = !message;
  const scrollRef = useFieldErrorScroll<HTMLDivElement>("options", isScrollDisabled);
  return (
    <div ref={scrollRef}>
      <DynamicOptionEditField
        {...list}
        movable
        alwaysShowAlert={!!message}
        isError={!!message}
        alert={message}
        addButtonText={t(`${texts}.optionsField.add`)}
        content={(_, index, isClone) => <Option {...{ index, isClone }} />}
      />
    </div>
  );
}

export function OptionsField() {
  const { t } = useTranslation("quizzes.questions");
  // Returns after both hooks have run, so their order stays the same when the type changes.
  if (useWatch({ name: "type" }) !== "variants") return null;
  return (
    <FormCard title={t(`${texts}.form.sectionTitle.variants`)} required fieldNames={["options"]}>
      <Options />
    </FormCard>
  );
}
