import { type BannerContentParams, BannerContentWidget } from '../widgets/BannerContentWidget';

const TypeEnum = { BANNER_CONTENT: 1 } as const;

/** Makes what draws a record of a content document into a place of the page. */
export const DynamicContentWidgetFactory = {
  TypeEnum,

  create: (type: number, params: BannerContentParams) =>
    type === TypeEnum.BANNER_CONTENT ? new BannerContentWidget(params) : undefined,
};
