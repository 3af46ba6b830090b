import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import type { TreadValues } from "./values.ts";

/** Returns a function that turns off self-approval in all steps. Employees cannot complete steps of a process that is hidden from them. */
function useClearApproval() {
  const { getValues, setValue, trigger } = useFormContext();
  return () => {
    for (const [index, { selfApproved }] of (getValues("treads") as TreadValues[]).entries()) {
      if (!selfApproved) continue;
      setValue(`treads.${index}.selfApproved`, false, { shouldDirty: true });
      void trigger(`treads.${index}.responsible`);
    }
  };
}

export function MainCard() {
  const { t } = useTranslation("processes");
  const clearApproval = useClearApproval();
  const label = (name: string) => t(`processes:components.form.fieldLabel.${name}`);
  return (
    <div className="grid items-start gap-x-5 gap-y-4 md:grid-cols-3">
      <InputTextField name="name" required markDirty label={label("name")} />
      <div className="flex flex-wrap gap-x-6 gap-y-2 md:col-span-2 md:mt-5">
        <SwitchField
          name="isHidden"
          markDirty
          label={label("hiddenProcess")}
          onChange={(_event, _state, commit) => {
            commit();
            // also when the process becomes visible: while it was hidden, self-approval appeared as off, whatever its value
            clearApproval();
          }}
        />
        <SwitchField name="strict" markDirty label={label("strict")} />
      </div>
    </div>
  );
}
