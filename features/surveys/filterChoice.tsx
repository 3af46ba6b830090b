export { optionFilter as filterChoice } from "#kit/section/filterChoice.tsx";
