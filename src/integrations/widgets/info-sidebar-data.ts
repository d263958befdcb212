/** All texts are keys. */
export interface InfoSidebarData {
  headerKey: string;
  descriptionAccordion: {
    titleKey: string;
    teaserKey: string;
    innerTitleKey: string;
    items: string[];
    /** Article of the help centre. */
    helpCenterId: number;
  };
}
