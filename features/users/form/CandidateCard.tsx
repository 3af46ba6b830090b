import Alert from "@mui/material/Alert";
import { useEffect } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { CandidatesSingleSelectField, useCandidateById } from "#features/candidates/public.ts";
import { useFormAccess } from "./access.ts";

/** Warns that another employee was already created from the selected candidate. */
function AlreadyHiredAlert({ candidateId }: { candidateId: Id }) {
  const { t } = useTranslation("users");
  const { mode, item } = useFormAccess();
  const { item: candidate, load } = useCandidateById(candidateId);
  useEffect(() => void load(), [candidateId, load]);
  const employee = candidate?.associatedUser;
  const isEditedEmployee = mode === "edit" && employee?.id === item?.id;
  if (!employee || isEditedEmployee) return null;
  return (
    <Alert severity="warning" variant="outlined">
      {t("users:components.form.alert.userFromCandidate")}
    </Alert>
  );
}

/** Selects the candidate from whom the employee was hired. */
export function CandidateCard() {
  const candidateId: Id | null = useWatch({ name: "candidateId" });
  return (
    <div className="grid gap-5">
      {/* `associatedUser` excludes candidates who are already employees; `allUsersStatus` includes archived candidates */}
      <CandidatesSingleSelectField name="candidateId" associatedUser allUsersStatus markDirty />
      {candidateId && <AlreadyHiredAlert candidateId={candidateId} />}
    </div>
  );
}
