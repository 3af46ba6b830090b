/**
 * Names and explains the rights that a role can have over candidates. There are two trees of the
 * same shape: primary holds the short name of a right and secondary the longer explanation. Both
 * are nested by the parts of the permission's key, so candidates.information.main.read leads to
 * "Candidates, view main" in the first and to a sentence about the list and profiles in the
 * second. A new right needs an entry at the same path in both. A right that ends in a text, such
 * as candidates.create, cannot also have rights below it. Some blocks, such as address and
 * history, have only a read entry.
 */
export const rolesBlock = {
  title: "Candidates",
  primary: {
    candidates: {
      information: {
        main: {
          read: "Candidates, view main",
          write: "Candidates, edit main information",
        },
        address: {
          read: "Candidates, view the Address",
        },
        additional: {
          contacts: {
            read: "Candidates, view additional contacts",
            write: "Candidates, edit additional contacts",
          },
        },
        portfolios: {
          read: "Candidates, view portfolio",
          write: "Candidates, edit portfolio",
        },
        languages: {
          read: "Candidates, view languages",
          write: "Candidates, edit languages",
        },
        skills: {
          read: "Candidates, view skills",
          write: "Candidates, edit skills",
        },
        tags: {
          read: "Candidates, view tags",
          write: "Candidates, edit tags",
        },
        vacancies: {
          read: "Candidates, view vacancies",
          write: "Candidates, edit vacancies",
        },
        platforms: {
          read: "Candidates, view platform information",
          write: "Candidates, edit platforms",
        },
        salary: {
          read: "Candidates, view salary information",
          write: "Candidates, edit salary",
        },
        files: {
          read: "Candidates, view files",
          download: "Candidates, download files",
          write: "Candidates, upload and delete files",
        },
        customFields: {
          read: "Candidates, view custom fields",
          write: "Candidates, edit custom fields",
        },
        testsForms: {
          read: "Candidates, view forms and tests",
        },
        surveys: {
          evaluation: {
            results: {
              other: {
                read: "Candidates, view evaluations",
              },
            },
          },
        },
        events: {
          read: "Candidates, view events",
        },
        history: {
          read: "Candidates, view history",
        },
        education: {
          read: "Candidates, view education",
          write: "Candidates, edit education",
        },
        experience: {
          read: "Candidates, view work experience",
          write: "Candidates, edit work experience",
        },
        recruiter: {
          read: "Candidates, view recruiter",
          write: "Candidates, edit recruiter",
        },
      },
      location: {
        other: {
          read: "Candidates, view information from other offices",
          write: "Employees, edit from other offices",
        },
      },
      comments: {
        read: "Candidates, view comments",
        write: "Candidates, write, edit, delete your own comments",
        other: {
          delete: "Candidates, delete others comments",
        },
      },
      create: "Candidates, create",
      archive: {
        delete: "Candidates, archive and delete",
      },
    },
  },
  secondary: {
    candidates: {
      information: {
        main: {
          read: "Access to list of candidates and main information on their profiles",
          write: "The ability to edit information in the Candidates' Basic information block",
        },
        address: {
          read: "Access to the Address block in the candidates profile.",
        },
        additional: {
          contacts: {
            read: "Access to the Additional contacts block in the candidates profile",
            write: "Access to the Additional contacts block in the candidates profile",
          },
        },
        portfolios: {
          read: "Access to the Portfolio block in the candidates profile.",
          write: "The ability to edit information in the Candidates' Portfolio block.",
        },
        languages: {
          read: "Access to the Languages block in the candidates profile",
          write: "The ability to edit information in the Candidates' Languages block",
        },
        skills: {
          read: "Access to the Skills block in the candidates profile",
          write: "The ability to edit information in the Candidates' Skills block",
        },
        tags: {
          read: "Access to the Tags block in the candidates profile",
          write: "The ability to edit information in the Candidates Tags block",
        },
        vacancies: {
          read: "Access to the Vacancies block in the candidates profile",
          write: "The ability to edit information in the Candidates' Vacancies block",
        },
        platforms: {
          read: "Access to information about platforms and fee in candidate vacancies",
          write: "The ability to edit platform information in the Candidates Vacancies block",
        },
        salary: {
          read: "Access to information about salary expectations of candidates",
          write: "The ability to edit salary information in the Candidates' Vacancies block",
        },
        files: {
          read: "Access to the Files block in the candidates profile",
          download: "Ability to download Candidates files",
          write: "Ability to upload and delete Candidates' files",
        },
        customFields: {
          read: "Access to the Custom fields block in the candidates profile",
          write: "The ability to edit information in the Candidates custom fields",
        },
        testsForms: {
          read: "Access to the assigned and completed forms and tests in the candidates profile",
        },
        surveys: {
          evaluation: {
            results: {
              other: {
                read: "Access to the Evaluations block in the candidates profile",
              },
            },
          },
        },
        events: {
          read: "Access to the assigned events in the candidates profile",
        },
        history: {
          read: "Access to the history of changes in the candidates profile",
        },
        education: {
          read: "Access to the Education block in the candidate profile.",
          write: "Ability to edit information in the Education block in the candidate profile.",
        },
        experience: {
          read: "Access to the Work experience block in the candidate profile.",
          write: "Ability to edit information in the Work experience block in the candidate profile.",
        },
        recruiter: {
          read: "Access to the Recruiter block in the candidate profile.",
          write: "Ability to edit information in the Recruiter block in the candidate profile.",
        },
      },
      location: {
        other: {
          read: "Access to information about candidates from other offices.",
          write: "Ability to edit information of candidates working in other offices.",
        },
      },
      comments: {
        read: "Ability to view comments on candidates",
        write: "Ability to write, edit, delete your own comments on candidates",
        other: {
          delete: "Ability to delete comments of others on candidates",
        },
      },
      create: "The ability to create candidates",
      archive: {
        delete: "The ability to archive and delete candidates",
      },
    },
  },
};
