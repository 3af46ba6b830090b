/*
 * Edits a list of children with name, birth date and gender. `ChildInfo` supplies the texts and
 * the value of a new entry, and its `content` function renders a `ChildField` for an index. The
 * select for genders comes from the form as a component and is passed down through both.
 */
import { memo, type ComponentType } from "react";
import { useTranslation } from "react-i18next";
import type { DateValue } from "#core/dates/dateTime.ts";
import { DynamicArrayField } from "../editors/DynamicArrayField.tsx";
import { DateField } from "../form/DateField.tsx";
import { InputTextField } from "../form/InputTextField.tsx";
import type { PersonListProps, PersonRowProps } from "./personLists.ts";

export type Child = {
  name: string;
  birthDate?: DateValue;
  /** Id for requests; loaded records contain the gender itself. */
  gender?: string | { name?: string; icon?: string | null } | null;
};

type GenderProps = {
  /** Field for the gender, provided by the form because genders are records. */
  GendersSelectField: ComponentType<{ name: string; markDirty?: boolean }>;
  /** Time zone of the date picker. */
  timezone?: string;
};

const texts = "core:components.childInfo";
/**
 * Birth date and gender stay undefined until the user fills them in.
 */
const newChild: Child = { name: "" };

export function ChildInfo(props: PersonListProps & GenderProps) {
  // `GendersSelectField` has no default and should be the same component on each render. One
  // defined inline would be a new type each time, so React would mount the select again and `memo`
  // could not skip any `ChildField`.
  const { name = "children", fieldBoxClasses, markDirty = false, className, status, GendersSelectField, timezone } = props;
  const { t } = useTranslation("core");
  return (
    <DynamicArrayField
      {...{ name, className, status }}
      defaultValue={newChild}
      emptyText={t(`${texts}.informText.noChild`)}
      addText={t(`${texts}.buttonLabel.addChild`)}
      removeText={t(`${texts}.tooltip.deleteChild`)}
      content={({ index }) => (
        <ChildField {...{ index, markDirty, GendersSelectField, timezone }} rootName={name} className={fieldBoxClasses} />
      )}
    />
  );
}

export const ChildField = memo(function ChildField(props: PersonRowProps & GenderProps) {
  const { rootName, index, className = "", markDirty, GendersSelectField, timezone } = props;
  const { t } = useTranslation("core");
  // Root name and position form the path: `children` and 2 give `children.2`, and the name is then
  // stored at `children.2.name`.
  const path = `${rootName}.${index}`;
  return (
    <div className={`grid gap-x-4 gap-y-3 lg:grid-cols-2 ${className}`}>
      <InputTextField
        name={`${path}.name`}
        label={t("core:components.childField.name")}
        required
        markDirty={markDirty}
        className="lg:col-span-full"
      />
      <DateField name={`${path}.birthDate`} label={t("core:components.childField.birthDate")} markDirty={markDirty} timezone={timezone} />
      <GendersSelectField name={`${path}.gender`} markDirty={markDirty} />
    </div>
  );
});
