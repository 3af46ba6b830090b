export { vacancies } from "../vacancies.ts";
