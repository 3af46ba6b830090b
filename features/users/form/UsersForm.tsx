import { useDeferredValue, useMemo, useState, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Navigate } from "react-router";
import { employeeAsks, type Employee } from "#core/records/employee.ts";
import { hasStatus } from "#core/requests/errors.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { FieldGroupsValuesField } from "#features/fields/public.ts";
import { useProfile } from "#features/profile/public.ts";
import { useSettings } from "#features/settings/public.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { CardStack } from "#kit/card/CardStack.tsx";
import { DraftsSaveButton } from "#kit/drafts/DraftsSaveButton.tsx";
import { useDrafts } from "#kit/drafts/useDrafts.ts";
import { PartFailed } from "#kit/feedback/PartFailed.tsx";
import { FormSaveButton } from "#kit/form/FormSaveButton.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { RequiredFieldsInfo } from "#kit/form/RequiredFieldsInfo.tsx";
import { useRecordForm } from "#kit/form/useRecordForm.ts";
import { CancelButton } from "#kit/page/CancelButton.tsx";
import { FormStrip } from "#kit/page/FormStrip.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { useUsersSettings } from "../names.ts";
import { useUser } from "../store.ts";
import { useToday } from "../useToday.ts";
import { accessOf, FormAccessContext, useFormAccess } from "./access.ts";
import { useEmployeeChanges } from "./bothChanges.ts";
import { employeeCards, noteCard, toBody, type EmployeeCard } from "./cards.tsx";
import { employeeSchema } from "./rules.ts";
import { useCompanyFields, useFilledFields } from "./useCompanyFields.ts";
import { emptyValues, startValues, toCopy, toValues, type FormValues } from "./values.ts";

type Props = RecordFormProps<Employee>;

/** Whether something has been there since the form was opened. */
function useArrival(isThere: boolean) {
  const [wasThere, setWasThere] = useState(isThere);
  if (isThere && !wasThere) setWasThere(true);
  return isThere || wasThere;
}

/** Opens the form once it is known what it begins with. */
export function UsersForm(props: Props) {
  const { mode, item, status = "unset" } = props;
  const { id, load } = useUser();
  const { data: settings, status: ofSettings } = useSettings();
  const { data: profile, status: ofProfile } = useProfile();
  const isKnown = (data: unknown, how: typeof status) => !!data || !hasStatus(how, ["unset", "loading"]);
  const hasStart = useArrival(isKnown(settings, ofSettings) && isKnown(profile, ofProfile));
  // a list brings little of a person: what it lacks would look empty here, and be deleted with the next save
  const isWhole = useArrival(mode !== "edit" || (!!item && status === "success"));

  if (mode === "edit" && item?.readonly) return <Navigate to={props.section.address} replace />;
  if (!isWhole && status === "error") return <PartFailed retry={() => id && void load(id)} />;
  return hasStart && <Form {...props} item={isWhole ? item : undefined} />;
}

const fullName = ({ firstName, lastName }: { firstName?: string | null; lastName?: string | null }) =>
  [firstName, lastName].filter(Boolean).join(" ");

function Form({ section, mode, item, status, draftId, onSubmit }: Props) {
  const { t } = useTranslation("users");
  const { id: viewer, permissions } = useAuth();
  const { data: settings } = useSettings();
  const { defaultRoleId, tagsEnabled } = useUsersSettings().item;
  const { data: profile, load: loadProfile } = useProfile(employeeAsks);
  const today = useToday();
  const hasTags = tagsEnabled?.toLowerCase() === "true";
  const access = useMemo(() => accessOf({ id: viewer, permissions }, { mode, item, hasTags }), [viewer, permissions, mode, item, hasTags]);
  const schema = useMemo(() => employeeSchema(access, today, t), [access, today, t]);
  const start = startValues({
    today,
    roleId: defaultRoleId,
    currency: settings?.["main.currency"]?.toString(),
    officeId: access.can("users.location.other.write") ? undefined : profile?.locationId,
  });
  const fields = useCompanyFields(access.isNew && access.may("fieldGroups"));
  const draft = useDrafts({ id: draftId, type: section.key, mode });

  const { methods, submit, guard } = useRecordForm<Employee, FormValues>({
    mode,
    item,
    status,
    empty: fields ? { ...emptyValues, fieldGroups: fields } : emptyValues,
    presets: start,
    schema,
    draft,
    nameOf: fullName,
    toValues: (record) => (mode === "copy" ? toCopy(record, start, access) : toValues(record)),
    async onSubmit(values, changes) {
      const names = Object.keys(mode === "copy" ? emptyValues : changes);
      const zone = values.timezone || settings?.["main.timezone"]?.toString() || null;
      const saved = await onSubmit(toBody({ ...withOthers(values), timezone: zone }, [...names, "timezone"], access));
      // the menu and the tray show the user by the profile
      if (saved && access.isOwn) void loadProfile();
      return saved;
    },
  });
  useFilledFields(methods, fields);
  const withOthers = useEmployeeChanges(methods, mode === "edit" ? item : undefined);
  const isAwaited = mode === "edit" && !item;
  const wayOut = item && mode === "edit" ? `${section.address}/${item.id}` : section.address;

  return (
    <FormAccessContext value={access}>
      <FormWrapper methods={methods} formProps={{ onSubmit: submit }} className="flex flex-1 flex-col gap-4">
        <CardStack>
          <Cards list={employeeCards} isAwaited={isAwaited}>
            {access.may("fieldGroups") && <FieldGroupsValuesField collapsible collapseStartState markDirty />}
            <Card {...noteCard} isAwaited={isAwaited} />
          </Cards>
        </CardStack>
        <RequiredFieldsInfo />
        <FormStrip start={<DraftsSaveButton draft={draft} name={fullName} urlNavigate={wayOut} confirm={guard} />}>
          <CancelButton urlNavigate={wayOut} />
          <FormSaveButton mode={mode} status={status} disabled={isAwaited} />
        </FormStrip>
      </FormWrapper>
    </FormAccessContext>
  );
}

type CardsProps = { list: EmployeeCard[]; isAwaited: boolean; children: ReactNode };

/** Draws one card after the other, and what is typed meanwhile first: nobody waits for the last card to fill in the first. */
function Cards({ list: [first, ...others], isAwaited, children }: CardsProps) {
  const isDrawn = useDeferredValue(true, false);
  return (
    <>
      <Card {...first!} isAwaited={isAwaited} />
      {isDrawn && others.length > 0 && (
        <Cards list={others} isAwaited={isAwaited}>
          {children}
        </Cards>
      )}
      {isDrawn && !others.length && children}
    </>
  );
}

function Card({ title, members, isShown, isOpen = false, isAwaited, Content, Action }: EmployeeCard & { isAwaited: boolean }) {
  const { t } = useTranslation("users");
  const access = useFormAccess();
  if (!(isShown ? isShown(access) : access.may(members[0]!))) return null;
  return (
    <CardBox
      title={t(`users:components.form.sectionTitle.${title}`)}
      collapsible
      collapseStartState={!isOpen}
      holds={members}
      status={isAwaited ? "loading" : undefined}
      headerProps={Action && { action: <Action /> }}
    >
      <Content />
    </CardBox>
  );
}
