export { filterChoice } from "#kit/section/filterChoice.tsx";
