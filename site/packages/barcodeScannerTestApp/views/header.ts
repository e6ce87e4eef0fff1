/*
 * Gives both test pages one header, without login or navigation.
 */
import type { HeaderConfig } from 'site/packages/layout/header/HeaderConfig';

export const header: HeaderConfig = { title: 'Barcode Scanner Test App', showLogin: false, showNav: false };
