/*
 * Shows a form that links an existing candidate to a vacancy, opened from either of the two. The
 * user picks the other one, and once both are known, `Details` loads the candidate and shows the
 * remaining fields. Whether the pair already has an active hiring is checked against the records
 * in the store, so validation has to run again after each load that may add hirings. Submitting
 * creates the hiring, and a failure leads to the same reload and check.
 */
import { formResolver } from "#kit/form/formResolver.ts";
import { useCallback, useMemo } from "react";
import { useForm, useFormContext, useFormState, useWatch } from "react-hook-form";
import { looseObject } from "valibot";
import type { Id } from "#common/api.ts";
import type { CandidatesVacancy } from "#common/records/candidateHiring.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { useSettings } from "#features/settings/public.ts";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { withFormRules } from "#kit/form/formRules.ts";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";
import { useHirings } from "../../hirings.ts";
import { CandidatesSingleSelectField } from "../../pickers.tsx";
import { useCandidateById, useCandidateOperations } from "../../store.ts";
import { HiringFields } from "./HiringFields.tsx";
import { newHiring, toHiringBody, type HiringForm } from "./hiringValues.ts";
import { OpenVacancyField } from "./OpenVacancyField.tsx";
import { useHiringErrors } from "./useHiringErrors.ts";

/** The candidate or the vacancy from which the form was opened. The user selects the other one. */
export type HiringContext = { candidateId: Id } | { vacancyId: Id };
type Values = HiringForm & { candidateId: Id };

const texts = "candidates:modals.addExistsCandidateToVacancy";

/** Returns a function that finds the candidates with an active hiring for a vacancy. */
function useVacancyCandidates() {
  // The callback reads the store when it is called and does not subscribe to it. It therefore
  // keeps its identity, but a change in the store alone does not repeat the validation.
  const store = useAppStore();
  return useCallback(
    (vacancyId: Id) => {
      const { records } = store.getState();
      const hirings = Object.values(records.candidatesVacancy ?? {});
      // a deleted hiring is removed from the candidate but stays in the store
      const isCurrent = ({ id, candidateId }: CandidatesVacancy) => records.candidate?.[candidateId]?.linkedVacancies?.includes(id) ?? true;
      // If the store lacks the candidate or its list of hirings, nothing can prove that the hiring
      // was deleted, so it counts as current.
      return hirings
        .filter((hiring) => hiring.vacancyId === vacancyId && hiring.status === "active" && isCurrent(hiring))
        .map(({ candidateId }) => candidateId);
    },
    [store],
  );
}

/** Shows the rest of the form, after loading the candidate and checking that the vacancy does not have this candidate yet. */
function Details({ candidateId, vacancyId }: { candidateId: Id; vacancyId: Id }) {
  const { trigger } = useFormContext();
  const { errors } = useFormState({ name: ["candidateId", "vacancyId"] });
  const { item, status, load } = useCandidateById(candidateId);
  const currency = useSettings().data?.["main.currency"]?.toString() || "USD";
  // A candidate in the store may lack its hirings, so the item alone is not enough. If the hirings
  // are there already, no request is needed.
  const isLoaded = item && (status === "success" || item.linkedVacancies);
  // The first validation ran when the user made the selection, possibly before the candidate's
  // hirings were known. Only a successful load makes it worth repeating.
  async function loadCandidate() {
    if (await load()) void trigger(["candidateId", "vacancyId"]);
  }
  useEffectOn(() => {
    if (!isLoaded) void loadCandidate();
  }, [candidateId]);

  if (!isLoaded) return status === "error" ? <LoadErrorMessage retry={loadCandidate} /> : <Spinner className="m-auto" />;
  // Hides the other fields while the pair is invalid, for example because the candidate already
  // has an active hiring for this vacancy.
  if (errors.candidateId || errors.vacancyId) return null;
  return <HiringFields vacancyId={vacancyId} person={item} currency={currency} />;
}

/** Adds a candidate to a vacancy. */
export function AddToVacancyForm(context: HiringContext) {
  // Errors about an existing hiring are attached to this field, because it is the one that the
  // user can change.
  const selectedField = "vacancyId" in context ? "candidateId" : "vacancyId";
  const findVacancyCandidates = useVacancyCandidates();
  const findErrors = useHiringErrors();
  const { create } = useHirings();
  const { load } = useCandidateOperations();
  // The context comes last in the default values, so that its id replaces the empty one. The third
  // item of a rule is the condition under which the error applies. The schema itself accepts any
  // object, so all checks come from these rules.
  const methods = useForm<Values>({
    mode: "onChange",
    defaultValues: { ...newHiring, candidateId: "", ...context },
    resolver: formResolver(
      useMemo(
        () =>
          withFormRules<Values>(looseObject({}), (values) => [
            ...findErrors(values),
            ["candidateId", `${texts}.validation.candidate.required`, !values.candidateId],
            [selectedField, `${texts}.messages.exists`, findVacancyCandidates(values.vacancyId).includes(values.candidateId)],
          ]),
        [findVacancyCandidates, findErrors, selectedField],
      ),
    ),
  });
  const [candidateId, vacancyId] = useWatch({ control: methods.control, name: ["candidateId", "vacancyId"] });
  // A step selected for one vacancy need not exist in another, so changing or clearing the
  // selection empties it.
  const resetStep = () => methods.setValue("stepId", "");

  // The candidate's id is taken out of the values because `toHiringBody` expects only a hiring,
  // and it is added to the request again. The result tells the caller whether the hiring was
  // created; after a failure it stays false even if the reload finds the hiring.
  useDialogForm(methods, async ({ candidateId: selectedId, ...hiring }) => {
    const isCreated = !!(await create({ ...toHiringBody(hiring), candidateId: selectedId }));
    // validates again, because the hiring may exist: a colleague was faster, or only the response was lost
    if (!isCreated && (await load(selectedId))) void methods.trigger();
    return isCreated;
  });

  return (
    <FormWrapper methods={methods} className="flex flex-col gap-5 px-5 pt-1 pb-5">
      {selectedField === "candidateId" ? (
        <CandidatesSingleSelectField
          name="candidateId"
          required
          exclude={findVacancyCandidates(vacancyId)}
          onChange={resetStep}
          onClear={resetStep}
        />
      ) : (
        <OpenVacancyField name="vacancyId" onChange={resetStep} onClear={resetStep} />
      )}
      {candidateId && vacancyId && <Details candidateId={candidateId} vacancyId={vacancyId} />}
    </FormWrapper>
  );
}
