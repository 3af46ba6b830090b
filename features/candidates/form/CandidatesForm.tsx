import { useEffect, useMemo } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { NEW_ITEM_KEY } from "#core/entity/itemPart.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { changedFields, useCompanyFields, useFilledFields } from "#features/fields/public.ts";
import { useSettings } from "#features/settings/public.ts";
import { useToday } from "#features/users/public.ts";
import { CardStack } from "#kit/card/CardStack.tsx";
import { DraftsSaveButton } from "#kit/drafts/DraftsSaveButton.tsx";
import { useDrafts } from "#kit/drafts/useDrafts.ts";
import { setChangeRule } from "#kit/form/changeMarks.ts";
import { FormSaveButton } from "#kit/form/FormSaveButton.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { RequiredFieldsInfo } from "#kit/form/RequiredFieldsInfo.tsx";
import { useBothChanges } from "#kit/form/useBothChanges.ts";
import { useRecordForm } from "#kit/form/useRecordForm.ts";
import { CancelButton } from "#kit/page/CancelButton.tsx";
import { FormStrip } from "#kit/page/FormStrip.tsx";
import { PersonCards, toPersonBody } from "#kit/person/form/cards.tsx";
import { FormGate, isKnown } from "#kit/person/form/FormGate.tsx";
import { fullName, listsOf } from "#kit/person/form/values.ts";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { useCandidate, useCandidateById, useCandidateOperations, type CandidateEntry } from "../store.ts";
import { newHiring, type HiringForm } from "../hiring/fields/hiringValues.ts";
import { useHiringFaults } from "../hiring/fields/useHiringFaults.ts";
import { accessOf, FormAccessContext } from "./access.ts";
import { candidateCards } from "./cards.tsx";
import { useCvValues } from "./cv.ts";
import { CvUpload } from "./CvUpload.tsx";
import { differAsHirings } from "./hirings.ts";
import { candidateSchema } from "./rules.ts";
import { emptyValues, toCopy, toValues, type FormValues } from "./values.ts";

type PageProps = Omit<RecordFormProps<CandidateEntry>, "section">;
type DialogProps = {
  /** What a new candidate begins with. */
  prefilled?: Omit<Partial<FormValues>, "vacancies"> & { vacancies?: Partial<HiringForm>[] };
  /** Told of a candidate who was made here. */
  onDone?: (id: Id) => void;
  /** Closes the dialog in which the form stands. It asks nothing itself about what is unsaved. */
  onLeave?: () => void;
};
const address = "/candidates";
const lists = listsOf(emptyValues);
const parts = { fieldGroups: changedFields };

/** The form of a candidate: on its page, which saves what it sends, or of a new one in a dialog. */
export function CandidatesForm({ prefilled, onDone, onLeave, ...page }: Partial<PageProps> & DialogProps) {
  const { load } = useCandidate();
  const { status } = useCandidateById(NEW_ITEM_KEY);
  const { create } = useCandidateOperations();
  const settings = useSettings();
  async function submit(body: Record<string, unknown>) {
    const saved = await create(body);
    if (saved) onDone?.(saved.result);
    return saved;
  }
  const props = { mode: "create" as const, status, onSubmit: submit, ...page };
  return (
    <FormGate {...props} hasStart={isKnown(settings.data, settings.status)} address={address} load={load}>
      {(item) => <Form {...props} {...{ item, prefilled, onLeave }} />}
    </FormGate>
  );
}

function Form({ mode, item, status, draftId, onSubmit, prefilled, onLeave }: PageProps & Omit<DialogProps, "onDone">) {
  const { t } = useTranslation("candidates");
  const { id: viewer, permissions } = useAuth();
  const { data: settings } = useSettings();
  const today = useToday();
  const findFaults = useHiringFaults();
  const isOnBoard = !!onLeave;
  const access = useMemo(() => accessOf({ permissions }, { mode, item, isOnBoard }), [permissions, mode, item, isOnBoard]);
  const schema = useMemo(() => candidateSchema(access, today, findFaults, t), [access, today, t]);
  const fields = useCompanyFields("candidates", access.isNew && access.may("fieldGroups"));
  const draft = useDrafts({ id: draftId, type: "candidates", mode });

  const { methods, submit, guard, saving } = useRecordForm<CandidateEntry, FormValues>({
    mode,
    item,
    status,
    empty: fields ? { ...emptyValues, fieldGroups: fields } : emptyValues,
    presets: {
      status: "active",
      recruiterIds: viewer ? [viewer] : [],
      country: settings?.["main.country"]?.toString() || undefined,
      ...prefilled,
      vacancies: prefilled?.vacancies?.map((row) => ({ ...newHiring, ...row })),
    },
    schema,
    draft,
    nameOf: fullName,
    toValues: mode === "copy" ? toCopy : toValues,
    async onSubmit(values, changes): Promise<unknown> {
      const names = Object.keys(access.isNew ? emptyValues : changes);
      const joined = await withOthers(values, (name) => name in changes);
      if (!joined) return undefined;
      return onSubmit(toPersonBody(candidateCards, joined.values, names, { ...access, item: joined.item }));
    },
  });
  useFilledFields(methods, fields);
  useEffect(() => setChangeRule(methods, "vacancies", differAsHirings), [methods]);
  const known = mode === "edit" ? item : undefined;
  const withOthers = useBothChanges(methods, { draft, lists, parts, item: known, toValues, records: useCandidateOperations() });
  const cv = useCvValues(methods);
  const isAwaited = mode === "edit" && !item;
  const wayOut = item && mode === "edit" ? `${address}/${item.id}` : address;

  return (
    <FormAccessContext value={access}>
      <FormWrapper methods={methods} formProps={{ onSubmit: submit }} className="flex flex-1 flex-col gap-4">
        {access.isNew && !isOnBoard && <CvUpload onRead={cv.take} />}
        <CardStack>
          <PersonCards feature="candidates" cards={candidateCards} access={access} isAwaited={isAwaited} filled={cv.filled} />
        </CardStack>
        <RequiredFieldsInfo />
        <FormStrip start={<DraftsSaveButton draft={draft} name={fullName} urlNavigate={wayOut} confirm={guard} onLeave={onLeave} />}>
          <CancelButton urlNavigate={wayOut} onLeave={onLeave} />
          <FormSaveButton mode={mode} status={saving} disabled={isAwaited} />
        </FormStrip>
      </FormWrapper>
    </FormAccessContext>
  );
}
