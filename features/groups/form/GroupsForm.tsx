/*
 * Lays out the group form as three cards inside one RecordForm. The wall card ties its parts
 * together through the postsEnabled field: the switch in its header writes it, and the options
 * below watch it and are disabled while it is off. Neither part gets the value through props, so
 * both must stay inside the form.
 */
import Switch from "@mui/material/Switch";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { lightTooltip } from "#kit/feedback/lightTooltip.tsx";
import { FormCard } from "#kit/form/FormFrame.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { useField } from "#kit/form/useField.ts";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { RecordForm } from "#kit/section/RecordForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import type { GroupEntry } from "../store.ts";

const texts = "groups:components.form";
/**
 * Kept outside the component, so RecordForm gets the same array on each render.
 */
const alwaysSent = ["postsEnabled"];

/** Switches the group's wall on or off. It is in the card's title and does not expand the card. */
function WallSwitch() {
  const { t } = useTranslation("groups");
  const { field, isChanged } = useField<boolean>({ name: "postsEnabled", markDirty: true }, false);
  // Names what a click will do, not the present state: a wall that is on gives disablePosts. The
  // switch has no visible text, so this is its aria-label as well as its tooltip.
  const label = t(`${texts}.tooltip.${field.value ? "disablePosts" : "enablePosts"}`);
  return (
    <span className={isChanged ? "is-changed" : ""} {...lightTooltip(() => label)}>
      <Switch
        color="info"
        checked={field.value === true}
        onChange={(_, checked) => field.onChange(checked)}
        onBlur={field.onBlur}
        slotProps={{ input: { ref: field.ref, "aria-label": label } }}
      />
    </span>
  );
}

function WallOptions() {
  const { t } = useTranslation("groups");
  // Without a control argument, useWatch reads the surrounding form context. While postsEnabled
  // has no value this is undefined, and the options are disabled.
  const hasWall: boolean = useWatch({ name: "postsEnabled" });
  return (
    <div className="flex flex-wrap gap-x-8">
      {["allowReactions", "allowComments"].map((name) => (
        <SwitchField key={name} name={name} label={t(`${texts}.fieldLabel.${name}`)} disabled={!hasWall} markDirty />
      ))}
    </div>
  );
}

/** Edits a group's name, description and wall. Members are added later. */
export function GroupsForm(props: RecordFormProps<GroupEntry>) {
  const { t } = useTranslation("groups");
  const title = (name: string) => t(`${texts}.sectionTitle.${name}`);
  return (
    <RecordForm {...props} alwaysSent={alwaysSent}>
      <FormCard title={title("mainInfo")} fieldNames={["name"]}>
        <InputTextField name="name" label={t(`${texts}.fieldLabel.name`)} required markDirty />
      </FormCard>
      <FormCard
        title={title("posts")}
        collapsible
        collapseStartState
        fieldNames={["postsEnabled", "allowReactions", "allowComments"]}
        headerProps={{ action: <WallSwitch /> }}
      >
        <WallOptions />
      </FormCard>
      <FormCard title={title("description")} fieldNames={["description"]}>
        <TextEditor fieldName="description" aria-label={title("description")} markDirty />
      </FormCard>
    </RecordForm>
  );
}
