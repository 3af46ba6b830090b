export { AssignForm } from "./AssignForm.tsx";
export { PersonLinkForm } from "./PersonLinkForm.tsx";
