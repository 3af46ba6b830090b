/** The languages that people can say they speak, by their two-letter codes. */
export const spokenLanguages = (
  "aa ab af ak am an ar as av ay az ba be bg bi bm bn bo br bs ca ce ch co cs cv cy da de dv dz ee el en eo es et eu fa ff fi fj fo fr " +
  "fy ga gd gl gn gu gv ha he hi hr ht hu hy hz id ig is it iu ja jv ka kg ki kj kk kl km kn ko kr ks ku kv kw ky la lb lg li ln lo lt " +
  "lu lv mg mh mi mk ml mn mr ms mt my na nd ne ng nl no nr nv ny oc oj om or os pa pl ps pt qu rm rn ro ru rw sa sc sd se sg si sk sl " +
  "sm sn so sq sr ss st su sv sw ta te tg th ti tk tn to tr ts tt ty ug uk ur uz ve vi wa wo xh yi yo za zh zu"
).split(" ");

/** How well: the levels of the common European framework, and above them the language somebody grew up with. */
export const languageRanges = [
  { id: "1", range: "A1", color: "red" },
  { id: "2", range: "A2", color: "orange" },
  { id: "3", range: "B1", color: "blue" },
  { id: "4", range: "B2", color: "indigo" },
  { id: "5", range: "C1", color: "green" },
  { id: "6", range: "C2", color: "teal" },
  { id: "7", range: "native", color: "purple" },
] as const;
