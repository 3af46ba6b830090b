/*
 * Builds the commands that assign a survey to a person, one for employees and one for candidates.
 * Both come from the same factory, which combines a visibility check with a call to
 * openPersonLink. That call receives the survey picker of the person's section, so the section
 * decides which types of surveys can be assigned.
 */
import { FormRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { SurveyType } from "#common/records/survey.ts";
import { isCurrentEmployee } from "#common/records/user.ts";
import { lazyNamed } from "#core/lazy.ts";
import { useCan } from "#core/session/useAuth.ts";
import { openPersonLink, surveyLinks } from "#features/tokens/public.ts";
import type { PersonCommandExtension } from "#kit/person/usePersonCommands.tsx";

const texts = "surveys:modals.getUserLink";
const AssignableSurveyField = lazyNamed(() => import("../pickers.tsx"), "AssignableSurveyField");

/** Creates a field that selects a survey of certain types. */
function pickerOf(...types: SurveyType[]) {
  return function SurveyPicker(props: { name: string; disabled?: boolean }) {
    const { t } = useTranslation("surveys");
    // Both hooks run before this return, so their order stays the same when the permission
    // changes.
    if (!useCan()("surveys.forms.read")) return null;
    return (
      <AssignableSurveyField
        {...props}
        required
        types={types}
        label={t(`${texts}.singleSelectLabel.survey`)}
        placeholder={t(`${texts}.singleSelectPlaceholder.selectSurvey`)}
        dialogTitle={t(`${texts}.dialogTitle.selectSurvey`)}
      />
    );
  };
}
/**
 * The picker components are created once, when the module loads. Calling pickerOf at each run
 * would yield a new component type, which React would remount, losing its state. Only employees
 * are offered "enps" surveys.
 */
const pickers = { users: pickerOf("data", "survey", "enps"), candidates: pickerOf("data", "survey") };

/** Checks for current employees and for active candidates, whose status has the same name. */
const isActivePerson = isCurrentEmployee;

const assignTo = (section: "users" | "candidates"): PersonCommandExtension => ({
  of: { [section]: true },
  menuGroup: "assign",
  text: "surveys:modals.getLink.buttons.submit",
  icon: <FormRegular />,
  // Both conditions must hold: a person who is not active hides the command even from a user with
  // the permission for this section.
  isVisible: ({ status }, { can }) => isActivePerson(status) && can(surveyLinks.permissions[section]),
  run: ({ id: personId }, { open }) => openPersonLink(open, { of: surveyLinks, section, personId, Picker: pickers[section] }),
});

export const commands = [assignTo("users"), assignTo("candidates")];
