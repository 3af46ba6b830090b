/*
 * Holds the English texts for evaluations and their runs, in exports that end up at different
 * depths of the tree in `en.ts`. The boxes are spread into the shared components and the assign
 * dialog goes under `modals`, while `evaluations` and `evaluationResults` stay whole as branches
 * with their own pages and notifications. Wording for variables and for scale validation is taken
 * from the form and scale modules, so an edit there also changes the texts here.
 */
import { variable } from "./form.ts";
import { scaleValidation } from "./scale.ts";

/**
 * The keys are the words true and false, so a boolean can be put straight into a translation key:
 * `isAnonymous.true` gives "Anonymous evaluation". The object is used for the tooltip and the text
 * of the main box and for the column of the list, so one edit changes all three.
 */
const isAnonymous = { true: "Anonymous evaluation", false: "Not anonymous evaluation" };
/**
 * Stands in for a respondent's name that cannot be shown. The respondent box adds its own text for
 * a deleted form, while the overall box uses the object as it is.
 */
const nameless = { anonymous: "Anonymous respondent", deletedUser: "Deleted employee" };

/**
 * The keys at this level become component names next to those of other modules, so a new one must
 * not repeat a name used there. For example, `evaluationMainInfoBox.text.returnTo` is read as
 * `surveys:components.evaluationMainInfoBox.text.returnTo`, and its `{{name}}` is filled in by the
 * caller. A renamed placeholder would no longer receive its value.
 */
export const evaluationBoxes = {
  evaluationFormResponsibleField: {
    title: "Respondent",
    alert: "To create Evaluation, add at least 1 respondent",
    validation: { respondents: { required: "Add at least 1 respondent to create Evaluation" } },
    button: { addRespondent: "Add respondent" },
    fieldLabel: { name: "Name", required: "Required respondent", note: "Notes" },
  },
  evaluationMainInfoBox: {
    sectionTitle: "Main information",
    iconTooltip: {
      status: "Status",
      respondents: "Respondents",
      required: "Required respondent",
      responsible: "Responsible",
      isAnonymous,
    },
    text: { respondents: "Respondents", returnTo: "Return to {{name}}", isAnonymous },
  },
  evaluationResultMainInfoBox: { sectionTitle: "Main information", iconTooltip: { evaluation: "Evaluation", status: "Status" } },
  evaluationResultRespondentBox: {
    title: "Forms",
    columnTitle: { status: "Status", name: "Name", form: "Form" },
    text: { ...nameless, deletedSurvey: "Deleted form" },
  },
  evaluationResultOverallBox: {
    title: "Overall result",
    tooltip: { radarChart: "Radar chart", barChart: "Bar chart", horizonBarChart: "Horizontal bar chart" },
    button: { allRespondents: "Overall" },
    notRated: "not rated",
    text: nameless,
  },
  evaluationSimpleListBox: { result: { title: "Evaluations", buttons: { showFullList: "Show full list" } } },
};

/**
 * Lies under `modals.evaluationAssign` in the finished tree, apart from the texts of the
 * evaluations section. The validation keys differ by one letter: `respondent.required` is about a
 * single missing respondent, `respondents.min` about a list with too few. The `respondents` key
 * under `alert` is another branch, with the message for a missing form.
 */
export const evaluationAssign = {
  title: "Assign Evaluation",
  button: { cancel: "Cancel", submit: "Assign", redirect: "To result" },
  validation: {
    evaluatee: { required: "Evaluatee required field" },
    respondent: { required: "Respondent required field" },
    respondents: { min: "Add at least one respondent" },
  },
  fieldLabel: { evaluatee: "Evaluatee" },
  alert: {
    linkSuccess: "Evaluation assigned successfully. You can view the execution progress by going to the result page",
    respondents: { survey: "Unable to assign an evaluation. Form missing" },
  },
};

/** Texts of the evaluations section. */
export const evaluations = {
  components: {
    form: {
      sectionTitle: { mainInfo: "Main information", description: "Description", responsible: "Responsible" },
      fieldLabel: { name: "Name", status: "Status", isAnonymous: "Anonymous evaluation" },
      tooltip: { variable: variable.tooltip },
      notification: { copyVariable: variable.copied },
    },
    forms: {
      validation: {
        name: { required: "Name is required field", max: "Name must be less 190 characters" },
        status: { required: "Status is required field" },
        scale: scaleValidation,
        respondents: {
          survey: { required: "Form is required field" },
          name: { required: "Respondent name is required field", max: "Respondent name must be less 190 characters" },
        },
        responsible: { required: "Responsible is required field" },
        description: { max: "Description must not be more than 5000 characters" },
      },
    },
    singleSelectField: { label: "Evaluation", placeholder: "Select evaluation", dialogTitle: "Select evaluation" },
    multiSelectField: { label: "Evaluations", placeholder: "Select evaluations" },
  },
  pages: {
    list: {
      pageTitle: { evaluations: "Evaluations" },
      columnTitle: { name: "Name", status: "Status", assignments: "Assignments", anonymity: "Anonymity" },
      columnText: { isAnonymous },
      tooltip: { reloadList: "Reload evaluations list", addEvaluation: "Add evaluation" },
      inputPlaceholder: { search: "Search form evaluations" },
    },
    create: { title: { addEvaluation: "Add evaluation" }, buttons: { backToEvaluations: "Back to evaluations" } },
    edit: { buttons: { backToEvaluations: "Back to evaluation" } },
    info: { goBackButtonTitle: "Back to evaluations", title: { scale: "Scale" } },
  },
  module: {
    notification: {
      create: { message: "The evaluation '{{message}}' is successfully created" },
      update: { message: "The evaluation '{{message}}' is successfully updated" },
      delete: { message: "The evaluation '{{message}}' is successfully deleted" },
      assign: { title: "Assigned", message: "The evaluation is successfully assigned" },
    },
  },
};

/** Texts of the evaluation runs section. */
export const evaluationResults = {
  pages: {
    list: {
      pageTitle: { evaluationResults: "Evaluation Results" },
      columnTitle: { evaluatee: "Evaluatee", progress: "Progress", evaluation: "Evaluation", respondent: "Respondent" },
      tooltip: { reloadList: "Reload forms list" },
      inputPlaceholder: { search: "Search form evaluation results" },
    },
    info: { goBackButtonTitle: "Back to evaluation results", text: { comeback: "Back to {{name}} evaluation result" } },
  },
  module: { notification: { delete: { message: "The evaluation result is successfully deleted" } } },
};
