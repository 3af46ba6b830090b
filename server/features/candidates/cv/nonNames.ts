/**
 * Lists words that are capitalized in CVs but do not belong to names, grouped by topic and merged
 * into one set. The name search lowercases each word of a text and looks it up here; a single hit
 * means that the text is not a name. Hits also mark headings and job titles, whose font sizes are
 * then compared with that of a possible name. Entries must therefore be lowercase.
 */
const headings = `about achievements additional address awards career certificates certifications competencies contact contacts courses
  curriculum data details education employment experience facts goal goals highlights hobbies information interests key language
  languages letter life main my objective overview personal phone portfolio profile projects professional publications
  qualifications references resume résumé skills soft statement strengths summary technical tools training vitae volunteer work
  особисті персональні контактна контактні контакти дані інформація додаткова досвід роботи освіта навички мова мови про мене цілі мета
  досягнення ключові якості професійні проєкти проекти курси сертифікати рекомендації хобі інтереси резюме портфоліо
  личные персональные контактная контактные контакты данные информация дополнительная опыт работы образование язык языки обо мне
  цель достижения ключевые качества профессиональные курсы сертификаты рекомендации хобби интересы портфолио`;

/**
 * Words are looked up one by one, but a hyphen does not split them, so "front-end" needs an entry
 * besides "frontend". Spellings shared by Ukrainian and Russian, such as "менеджер", need only one
 * entry, and repeated ones do no harm.
 */
const jobs = `accountant administrator analyst architect artist assistant backend back-end business chief consultant content coordinator
  creative customer designer developer devops digital director driver editor engineer executive frontend front-end full fullstack
  full-stack graphic head hr human intern junior lead leader manager marketing middle mobile nurse officer operations owner
  photographer product programmer project qa quality recruiter representative resources sales scientist security senior seo social
  software specialist support system systems teacher team tester trainee ui ux web writer
  адміністратор адміністраторка аналітик аналітикиня архітектор бізнес бухгалтер бухгалтерка вчитель вчителька головний головна
  дизайнер дизайнерка директор директорка інженер інженерка керівник керівниця координатор координаторка маркетолог маркетологиня
  менеджер менеджерка молодший молодша помічник помічниця провідний провідна програміст програмістка продажів продукту розробник
  розробниця спеціаліст спеціалістка старший старша тестувальник тестувальниця фахівець фахівчиня
  администратор аналитик архитектор бизнес ведущий ведущая главный главная инженер младший помощник программист продаж продукта
  проектов разработчик руководитель специалист старшая тестировщик учитель`;

/**
 * Needed for skills such as "Adobe Photoshop", which have the shape of a first name and a surname.
 */
const programs = `adobe analytics android apple aws azure bi cloud corel excel figma google illustrator indesign ios java javascript jira
  microsoft office photoshop premiere python react script studio visual windows word`;

/**
 * One word is enough to exclude a whole place: "ріг" covers "Кривий Ріг". An entry also excludes
 * people who bear it as a name, as with the surname "York", so common surnames do not belong here.
 */
const places = `academy bank college company corporation group inc institute llc ltd school university
  canada city czech germany kingdom kong los new poland republic san states street ukraine united usa york
  банк академія інститут коледж компанія університет школа область місто вулиця україна церква ріг пошта
  академия институт колледж компания университет город улица новгород петербург украина`;

/** Capitalized words that are not names. */
export const nonNames = new Set([headings, jobs, programs, places].join(" ").split(/\s+/));
