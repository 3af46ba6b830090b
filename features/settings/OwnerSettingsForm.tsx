/*
 * Lets the current owner hand the company over to another active user, and choose a role in the
 * same step. The form starts with the current owner's id; picking someone else in the dialog
 * changes `ownerId`, from which `newOwner` is derived. That value controls the rest: the warning,
 * the role field and the save button appear or become usable only when it is set. A successful
 * update ends with a full reload of the page.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import Alert from "@mui/material/Alert";
import TextField from "@mui/material/TextField";
import { useForm, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as v from "valibot";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { RolesSingleSelectField } from "#features/roles/public.ts";
import { UsersSelectButton, useUsersOwner } from "#features/users/public.ts";
import { applyInitialValues } from "#kit/form/dirtyState.ts";
import { RequiredFieldsInfo } from "#kit/form/RequiredFieldsInfo.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { useNavigateAfterResponse } from "#kit/page/useNavigateAfterResponse.ts";
import { escapeMarkdown } from "#kit/markdown/safety.ts";
import { SettingsPane } from "./SettingsPane.tsx";
import { useSettings } from "./store.ts";

const texts = "settings:components.form";
/**
 * Trimming comes before the check, so a value of spaces alone counts as empty. The messages are
 * translation keys, not finished texts.
 */
const schema = v.object({
  ownerId: v.pipe(v.string(), v.trim(), v.nonEmpty(`${texts}.validation.ownerIsRequired`)),
  roleId: v.pipe(v.string(), v.trim(), v.nonEmpty(`${texts}.validation.roleIsRequired`)),
});

/** Removes the additional space that a missing middle name leaves. */
const displayName = (name = "") => name.replace(/\s+/g, " ").trim();

/** Filters for possible owners: active users without a dismissal date. */
const ownerFilters = { status: ["active"], dismissalDate: "null" };

/** Transfers the ownership of the company to a colleague. */
export function OwnerSettingsForm() {
  const { t } = useTranslation("settings");
  const { isOwner } = useAuth();
  const { item: owner, status, update, get } = useUsersOwner({ autoload: true });
  const company = useSettings().data?.["main.name"];
  const navigate = useNavigateAfterResponse();
  // `roleId` starts empty and the schema requires it, so the submit callback does not run until a
  // role has been chosen.
  const methods = useForm({ mode: "all", defaultValues: { ownerId: "", roleId: "" }, resolver: formResolver(schema) });
  const ownerId = useWatch({ control: methods.control, name: "ownerId" });

  // Depends on the owner's id rather than the object, so a fresh object for the same owner does
  // not overwrite a selection that the user has already made.
  useEffectOn(() => {
    if (owner) applyInitialValues(methods, { ownerId: owner.id });
  }, [owner?.id]);

  // Undefined if nothing is selected, if the current owner is selected, or if `get` finds no user.
  // With the owner "7", selecting "7" gives undefined, while selecting "9" looks up that user.
  const newOwner = ownerId && ownerId !== owner?.id ? get(ownerId) : undefined;
  // The text is rendered as Markdown, so both names are escaped. Otherwise a company called
  // "*Star*" would lose its asterisks and appear in italics.
  const warning = () =>
    t(`${texts}.informText.warningMsg`, {
      companyName: escapeMarkdown(String(company ?? "")),
      newOwnerName: escapeMarkdown(newOwner?.name ?? ""),
    });

  // If the update fails, the user stays here with their input. The navigation is awaited before
  // the reload, so that the reload applies to the main settings and not to this tab.
  const submit = methods.handleSubmit(async (values) => {
    if (!newOwner || !(await update(values))) return;
    // leaves and reloads the page, since the user has lost the owner's permissions
    await navigate("/settings/main");
    location.reload();
  });
  return (
    <SettingsPane form={{ methods, submit, status, canSave: !!newOwner }} canWrite={isOwner}>
      <div className="flex flex-col gap-2 sm:flex-row sm:items-end">
        <TextField
          className="flex-1"
          label={t(`${texts}.fieldLabel.owner`)}
          required
          value={displayName((newOwner ?? owner)?.name)}
          slotProps={{ input: { readOnly: true } }}
        />
        {isOwner && (
          <UsersSelectButton
            filters={ownerFilters}
            selected={[ownerId]}
            dialogTitle={t(`${texts}.tooltip.selectNewOwner`)}
            onSelect={(id: string) => methods.setValue("ownerId", id, { shouldDirty: true, shouldValidate: true })}
            buttonProps={{ variant: "outlined" }}
          >
            {t(`${texts}.buttonLabel.change`)}
          </UsersSelectButton>
        )}
      </div>
      {newOwner && (
        <>
          <Alert severity="info">
            <MarkdownViewer text={warning()} />
          </Alert>
          <RolesSingleSelectField name="roleId" label={t(`${texts}.fieldLabel.role`)} required />
        </>
      )}
      <RequiredFieldsInfo />
    </SettingsPane>
  );
}
