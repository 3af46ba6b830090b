/**
 * Ukrainian month names in the nominative case, which the index places under `constants.months`.
 */
export default {
  january: "Січень",
  february: "Лютий",
  march: "Березень",
  april: "Квітень",
  may: "Травень",
  june: "Червень",
  july: "Липень",
  august: "Серпень",
  september: "Вересень",
  october: "Жовтень",
  november: "Листопад",
  december: "Грудень",
};
