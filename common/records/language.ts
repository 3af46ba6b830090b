/** Language codes (ISO 639-1) that people can add to their profile: those that all browsers can name. */
export const spokenLanguages = (
  "af ak am an ar as ay az be bg bm bn br bs ca co cs cy da de dv ee el en eo es et eu fa fi fo fr fy ga gd gl gn gu ha he " +
  "hi hr ht hu hy id ig is it ja jv ka kk km kn ko ku ky la lb lg ln lo lt lv mg mi mk ml mn mr ms mt my ne nl no ny oc om " +
  "or pa pl ps pt qu rm ro ru rw sa sd si sk sl sm sn so sq sr st su sv sw ta te tg th ti tk tn to tr ts tt ug uk ur uz vi " +
  "wa wo xh yi yo zh zu"
).split(" ");

/** Proficiency levels. `range` is the name of the level: that of the CEFR, or "native". */
export const languageRanges = [
  { id: "1", range: "A1", color: "red" },
  { id: "2", range: "A2", color: "orange" },
  { id: "3", range: "B1", color: "blue" },
  { id: "4", range: "B2", color: "indigo" },
  { id: "5", range: "C1", color: "green" },
  { id: "6", range: "C2", color: "teal" },
  { id: "7", range: "native", color: "purple" },
] as const;
