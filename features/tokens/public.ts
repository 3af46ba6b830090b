export { AssignedLinksPage } from "./links/AssignedLinksPage.tsx";
export { openPersonLink, useAssignDialog } from "./links/dialogs.tsx";
export {
  linkUrlOf,
  linkedRecordOf,
  quizLinks,
  surveyLinks,
  type AssignedLink,
  type Links,
} from "./links/linkTypes.ts";
export { useSortedLinks } from "./links/linkTable.tsx";
export { useCopyLink } from "./links/useCopyLink.ts";
export { PersonLinksPage } from "./people/PersonLinksPage.tsx";
export { PersonListPage, type PersonListPageProps } from "./people/PersonListPage.tsx";
export { PersonResultsBox } from "./people/PersonResultsBox.tsx";
export { respondentOf } from "./people/respondentOf.ts";
export { respondentRows } from "./people/respondentRows.tsx";
export { PersonResultsPage } from "./people/PersonResultsPage.tsx";
