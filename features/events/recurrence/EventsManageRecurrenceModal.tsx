/*
 * Renders a form with a single required choice, the scope of a change to a series. The caller
 * decides which scopes are offered, and `onSubmit` receives the selected one once the schema has
 * accepted it.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { RecurrenceScope } from "#common/recurrenceKinds.ts";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { RadioGroupField } from "#kit/form/RadioGroupField.tsx";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";

const texts = "events:modals.manageRecurrenceEvent";
/**
 * The initial null is not a member of the enum, so submitting without a choice fails with this
 * message.
 */
const schema = v.object({ updateRecurrence: v.enum(RecurrenceScope, `${texts}.validation.required`) });

type ManageRecurrenceProps = {
  scopes: RecurrenceScope[];
  onSubmit: (scope: RecurrenceScope) => void;
};

/** Asks which occurrences of a series to change or delete. */
export function EventsManageRecurrenceModal({ scopes, onSubmit }: ManageRecurrenceProps) {
  const { t } = useTranslation("events");
  const methods = useForm<{ updateRecurrence: RecurrenceScope }>({
    mode: "onChange",
    // no default, since each choice has different consequences
    defaultValues: { updateRecurrence: null as never },
    resolver: formResolver(schema),
  });
  // The result is a ref, so the form reads `submit.current` at the time of submission instead of
  // keeping the function of an earlier render.
  const submit = useDialogForm(methods, async ({ updateRecurrence }) => {
    onSubmit(updateRecurrence);
    return true;
  });
  return (
    <FormWrapper methods={methods} formProps={{ onSubmit: () => submit.current() }} className="px-5 pt-1 pb-5">
      <RadioGroupField
        fieldName="updateRecurrence"
        required
        options={scopes.map((value) => ({ value, label: t(`${texts}.label.${value}`) }))}
      />
    </FormWrapper>
  );
}
