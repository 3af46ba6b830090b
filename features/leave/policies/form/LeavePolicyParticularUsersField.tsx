/*
 * Edits an ordered list of users inside an approval step. The list lives in the form under the
 * given name, and useEditorList supplies its rows and operations. The selected ids are watched
 * separately, so every row can exclude people who are already chosen.
 */
import { get, useFormState, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { UsersSingleSelectField } from "#features/users/public.ts";
import { DynamicOptionEditField } from "#kit/editors/DynamicOptionEditField.tsx";
import { useEditorList } from "#kit/editors/useEditorList.ts";
import { CloneFormWrapper } from "#kit/form/CloneFormWrapper.tsx";

const texts = "leave.policies:components.responsibleUsersField";
/**
 * The default covers a list that isn't in the form yet.
 */
const idsOf = (users: { id: string }[] = []) => users.map(({ id }) => id);

/** Selects particular people as approvers, in the order in which they are listed. */
export function LeavePolicyParticularUsersField({ name }: { name: string }) {
  const { t } = useTranslation("leave");
  const list = useEditorList(name, { id: "" });
  const selectedIds: string[] = useWatch({ name, compute: idsOf });
  const { errors } = useFormState({ name });
  // The name is a nested path such as `responsibles.0.users`, hence the lookup with `get`. The
  // error is shown for the whole list only while it is empty; once there are rows, an error under
  // this path can belong to one of them.
  const lacksUsers = !list.fields.length && !!get(errors, name);
  return (
    <DynamicOptionEditField
      {...list}
      movable
      isError={lacksUsers}
      alert={lacksUsers ? t(`${texts}.validation.users`) : undefined}
      addButtonText={t(`${texts}.buttons.addUser`)}
      content={(_, index, isClone) => (
        <CloneFormWrapper isClone={isClone}>
          <UsersSingleSelectField name={`${name}.${index}.id`} label="" required markDirty allowClear={false} exclude={selectedIds} />
        </CloneFormWrapper>
      )}
    />
  );
}
