export { PersonListPage, type PersonListPageProps } from "./people/PersonListPage.tsx";
export { PersonResultsBox } from "./people/PersonResultsBox.tsx";
export { PersonResultsPage } from "./people/PersonResultsPage.tsx";
