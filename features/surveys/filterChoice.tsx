export { optionFilter as filterChoice } from "#kit/section/optionFilter.tsx";
