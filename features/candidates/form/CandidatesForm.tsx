/*
 * Creates, copies and edits candidates with one form, on a page or in a dialog on the board. The
 * outer component supplies loading and saving and leaves it to FormGate to provide the record. The
 * inner one derives the access rights first, because the schema, the company fields and the
 * request body depend on them. Values then go from the record through toValues into the form, and
 * back through toPersonBody into the submit function.
 */
import { useEffect, useMemo } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { NEW_ITEM_KEY } from "#core/entity/itemSlice.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useCompanyFields, useFilledFields } from "#features/fields/public.ts";
import { useSettings } from "#features/settings/public.ts";
import { useToday } from "#features/users/public.ts";
import { setChangeRule } from "#kit/form/dirtyState.ts";
import { FormFrame } from "#kit/form/FormFrame.tsx";
import { useRecordForm } from "#kit/form/useRecordForm.ts";
import { PersonCards, toPersonBody } from "#kit/person/form/cards.tsx";
import { FormGate, hasFinishedLoading } from "#kit/person/form/FormGate.tsx";
import { emptyExtensionValues, extensionValues, withFormExtensions } from "#kit/person/form/formExtensions.ts";
import { fullName, personDraftFields } from "#kit/person/form/values.ts";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { useCandidate, useCandidateById, useCandidateOperations, type CandidateEntry } from "../store.ts";
import { newHiring, type HiringForm } from "../hiring/fields/hiringValues.ts";
import { useHiringErrors } from "../hiring/fields/useHiringErrors.ts";
import { accessOf, FormAccessContext } from "./access.ts";
import { candidateCards } from "./cards.tsx";
import { useCvValues } from "./cv.ts";
import { CvUpload } from "./CvUpload.tsx";
import { haveHiringsChanged } from "./hirings.ts";
import { candidateSchema } from "./rules.ts";
import { emptyValues, toCopy, toValues, type FormValues } from "./values.ts";

// awaited before the form renders
export { ready } from "#kit/person/form/formExtensions.ts";

type PageProps = Omit<RecordFormProps<CandidateEntry>, "section">;
type DialogProps = {
  /** Initial values of a new candidate. */
  prefilled?: Omit<Partial<FormValues>, "vacancies"> & { vacancies?: Partial<HiringForm>[] };
  /** Called after a candidate was created. */
  onDone?: (id: Id) => void;
  /** Closes the dialog without asking about unsaved changes. Only the board opens the form in a dialog. */
  onLeave?: () => void;
};
const path = "/candidates";
const draftFields = { ...personDraftFields, vacancies: { row: newHiring } };

/** Edits a candidate on a page, or creates one in a dialog. */
export function CandidatesForm({ prefilled, onDone, onLeave, ...page }: Partial<PageProps> & DialogProps) {
  const { load } = useCandidate();
  const { status } = useCandidateById(NEW_ITEM_KEY);
  const { save } = useCandidateOperations();
  const settings = useSettings();
  // onDone runs after the save has resolved, so a rejected save reaches the caller without it. The
  // saved result is returned because the form's submit handler passes it on.
  async function submit(body: Record<string, unknown>) {
    const saved = await save(body);
    onDone?.(saved.result);
    return saved;
  }
  // The page props are spread last, so a page that brings its own mode, status or onSubmit
  // replaces these defaults. With its own onSubmit, the submit function above and its onDone call
  // are bypassed.
  const props = { mode: "create" as const, status, onSubmit: submit, ...page };
  // The form presets the country from the settings, hence the gate is told whether these have
  // finished loading. Form is created inside the callback, so its hooks start with the item the
  // gate hands over.
  return (
    <FormGate {...props} hasInitialValues={hasFinishedLoading(settings.data, settings.status)} url={path} load={load}>
      {(item) => <Form {...props} {...{ item, prefilled, onLeave }} />}
    </FormGate>
  );
}

function Form({ onSubmit, prefilled, onLeave, ...page }: PageProps & Omit<DialogProps, "onDone">) {
  const { mode, item } = page;
  const { t } = useTranslation("candidates");
  const { id: viewer, permissions } = useAuth();
  const { data: settings } = useSettings();
  const today = useToday();
  const findErrors = useHiringErrors();
  // The presence of onLeave is what marks the board: it affects the access rights and hides the CV
  // upload, so passing it elsewhere changes more than how the form closes.
  const isOnBoard = !!onLeave;
  // Memoized because it is both a context value and a dependency of the schema: a new object on
  // each render would rebuild the schema and render all readers of the context again.
  const access = useMemo(() => accessOf({ permissions }, { mode, item, isOnBoard }), [permissions, mode, item, isOnBoard]);
  const schema = useMemo(() => candidateSchema(access, today, findErrors, t), [access, today, t, findErrors]);
  const cards = useMemo(() => withFormExtensions("candidates", candidateCards), []);
  // The flag is true just for a new candidate whose field groups the user may edit. If there are
  // no fields yet, the empty values below omit fieldGroups, and useFilledFields receives the
  // fields on a later render.
  const fields = useCompanyFields("candidates", access.isNew && access.canEdit("fieldGroups"));

  // In the presets, prefilled follows the defaults and so overrides status, recruiters and
  // country. The vacancies come after it because its rows may be partial: a row with just a stepId
  // takes its other values from newHiring. In the same way, company fields override the
  // fieldGroups of the empty values.
  const form = useRecordForm<CandidateEntry, FormValues>({
    ...page,
    type: "candidates",
    records: useCandidateOperations(),
    empty: { ...emptyValues, ...emptyExtensionValues("candidates"), ...(fields && { fieldGroups: fields }) },
    presets: {
      status: "active",
      recruiterIds: viewer ? [viewer] : [],
      country: settings?.["main.country"]?.toString() || undefined,
      ...prefilled,
      vacancies: prefilled?.vacancies?.map((row) => ({ ...newHiring, ...row })),
    },
    schema,
    nameOf: fullName,
    draftFields,
    // A copy goes through its own conversion, any other mode through the plain one; the extension
    // values are spread last and win where keys coincide.
    toValues: (record) => ({ ...(mode === "copy" ? toCopy : toValues)(record), ...extensionValues("candidates", record) }),
    // The body is built against the newest record passed in by the form, not the item that access
    // was computed from. baseVersion goes on to a page's onSubmit; the submit function used by
    // default takes the body alone.
    onSubmit: (values, names, newest, baseVersion) =>
      onSubmit(toPersonBody(cards, values, names, { ...access, item: newest }), baseVersion),
  });
  const { methods } = form;
  useFilledFields(methods, fields);
  // Replaces the way changes to the hirings are detected; it is an effect because it registers the
  // rule on the form instead of computing a value.
  useEffect(() => setChangeRule(methods, "vacancies", haveHiringsChanged), [methods]);
  const cv = useCvValues(methods);

  // The access context has to enclose the cards, since fields such as MainFields read their rights
  // from it. The upload passes the CV values to cv.apply, and cv.filled then goes to the cards.
  return (
    <FormAccessContext value={access}>
      <FormFrame form={form} url={path} onLeave={onLeave}>
        {access.isNew && !isOnBoard && <CvUpload onRead={cv.apply} />}
        <PersonCards feature="candidates" cards={cards} access={access} filled={cv.filled} />
      </FormFrame>
    </FormAccessContext>
  );
}
